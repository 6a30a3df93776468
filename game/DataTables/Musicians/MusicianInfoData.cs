namespace Festival.Game.DataTables;

/// <summary>A musician who can be hired, as an unpractised beginner.</summary>
public sealed class MusicianInfoData : TableBean
{
    public int Id;
    public MusicianQualityType QualityType;
    [TextId] public string Name = "";
    [TextId] public string Desc = "";
    public int BaseShowIncome;
    public int BaseMusicStudioBonus;
    public int BaseProducedDVAmount;
    public float BaseHigherQualityDVChance;
    public int BaseHigherQualityDVAmount;
    public int? SkinLibraryId;
    public MusicianSkinData? SkinLibraryId_Ref;
    public int? BackStoryLibraryId;
    public MusicianBackStoryData? BackStoryLibraryId_Ref;
    [Address] public string DefaultAvatarImagePath = "";

    /// <summary>Who stands on the stage; more than one for a band. The first stands for the musician everywhere else.</summary>
    [KeyOf<MusicianActorData>] public List<int> DefaultActorsId = [];

    /// <summary>A show plays one of these, picked by chance.</summary>
    [Address] public List<string> UsedShowSequences = [];
    [Address] public string GachaSequence = "";
}

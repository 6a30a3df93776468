namespace Festival.Game.DataTables;

/// <summary>The clothes that a musician can be bought.</summary>
public sealed class MusicianSkinData : TableBean
{
    public int Id;
    public List<MusicianSkinItem> SkinList = [];
}

public sealed class MusicianSkinItem : TableBean
{
    public int SkinId;
    public string Name = "";
    public string Desc = "";
    [KeyOf<MusicianActorData>] public List<int> ActorsId = [];
    [Address] public string AvatarImagePath = "";
    public List<CostInfo> Price = [];
    public List<MusicianSkinBuffItem> Buff = [];
}

public sealed class MusicianSkinBuffItem : TableBean
{
    public MusicianSkinBuffType BuffType;
    public float BuffValue;
}

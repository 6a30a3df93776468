namespace Festival.Game.WorldTour;

/// <summary>A concert for an advert: it is over at once, pays double and keeps nobody away.</summary>
/// <param name="Record">As it is saved. Nothing of it ever changes.</param>
public sealed record AdShowActionModel(WorldTourAction_AdShow Info, WorldTourActionRecord Record) : IShowActionPageDataProvider
{
    public AdShowActionModel(WorldTourAction_AdShow info) : this(info, new() { Id = info.Id, Type = WorldTourActionType.AdShow, ShowActionRecord = [new()] }) { }

    public int Id => Info.Id;
    public string NameIdt => Info.NameIdt;
    public string DescIdt => Info.DescIdt;
    public int FameRequirement => Info.FameRequirement;
    public int MaxAssignCount => Info.MaxAssignCount;
    public string BuildingIconPath => Info.BuildingImagePath;
    public List<RewardInfo> CompleteRewards => Info.CompleteRewards;
    public bool IsAdsShowAction => true;
}

namespace Festival.Game.WorldTour;

/// <summary>What musicians can be sent to: an ordinary concert, or one that an advert brings.</summary>
public interface IShowActionPageDataProvider
{
    int Id { get; }
    string NameIdt { get; }
    string DescIdt { get; }

    /// <summary>Of all musicians together.</summary>
    int FameRequirement { get; }
    int MaxAssignCount { get; }
    string BuildingIconPath { get; }
    List<RewardInfo> CompleteRewards { get; }
    bool IsAdsShowAction { get; }
}

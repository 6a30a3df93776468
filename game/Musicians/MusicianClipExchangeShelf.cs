namespace Festival.Game.Musicians;

/// <summary>What fragments of one quality can be exchanged for, and what the player has chosen there.</summary>
public sealed class MusicianClipExchangeShelf(MusicianQualityType quality, int cost)
{
    public MusicianQualityType Quality { get; } = quality;

    /// <summary>Fragments, whatever is chosen.</summary>
    public int Cost { get; } = cost;

    public MusicianModel? Musician { get; set; }
    public CommonRewardData? Reward { get; set; }
    public bool HasChosen => Musician != null || Reward != null;

    /// <summary>Where the player was looking.</summary>
    public float Scroll { get; set; }

    public bool IsAffordable => App.Instance.MusicianManager.GetMusicianFragmentAmount(Quality) >= Cost;
}

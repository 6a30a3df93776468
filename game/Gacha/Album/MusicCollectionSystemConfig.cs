namespace Festival.Game.Gacha;

/// <summary>When the Sticker Album opens, and how many boxes are free.</summary>
public sealed class MusicCollectionSystemConfig : GameConfig<MusicCollectionSystemConfig>
{
    public int UnlockPlayerLevel = 15;
    public int FreeAdsBlindBoxCooldownMinutes = 480;

    /// <summary>Free boxes and those for adverts together.</summary>
    public int AdsBlindBoxMaxAcquireTimesInDay = 4;
}

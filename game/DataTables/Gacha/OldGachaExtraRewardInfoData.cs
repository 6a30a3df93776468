namespace Festival.Game.DataTables;

/// <summary>What comes with a musician out of a shop box.</summary>
public sealed class OldGachaExtraRewardInfoData : TableBean
{
    public MusicianQualityType MusicianQuality;
    public GameCurrencyNum ExtraReward = new();
}

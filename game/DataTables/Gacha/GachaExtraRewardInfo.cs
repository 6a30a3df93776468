namespace Festival.Game.DataTables;

/// <summary>What comes with every drawn musician of a quality.</summary>
public sealed class GachaExtraRewardInfo : TableBean
{
    public MusicianQualityType MusicianQuality;
    public GameCurrencyNum ExtraReward = new();
}

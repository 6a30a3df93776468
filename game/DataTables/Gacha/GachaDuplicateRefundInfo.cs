namespace Festival.Game.DataTables;

/// <summary>What the player gets for drawing a musician a second time.</summary>
public sealed class GachaDuplicateRefundInfo : TableBean
{
    public MusicianQualityType MusicianQuality;
    public GameCurrencyNum RefundContent = new();
}

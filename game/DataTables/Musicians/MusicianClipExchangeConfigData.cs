namespace Festival.Game.DataTables;

/// <summary>What fragments of one quality can be exchanged for.</summary>
public sealed class MusicianClipExchangeConfigData : TableBean
{
    public MusicianQualityType Id;

    /// <summary>Its value is the number of fragments that one exchange takes.</summary>
    public CommonRewardData ExchangeValue = new();

    /// <summary>Diamonds instead of a musician.</summary>
    public List<CommonRewardData> DiamondValue = [];
}

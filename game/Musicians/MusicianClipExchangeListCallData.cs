namespace Festival.Game.Musicians;

public enum MusicianClipExchangeListItemType { UnlockedSingerTitle, MusicianGirdItem, DiamondExchangeTitle, DiamondExchangeGridItem }

/// <summary>A row of the fragment exchange: a title, or up to three musicians or diamond offers.</summary>
public readonly record struct MusicianClipExchangeListCallData(
    MusicianClipExchangeListItemType ItemType,
    List<MusicianModel> Musicians,
    List<CommonRewardData> Rewards);

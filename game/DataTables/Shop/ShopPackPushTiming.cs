namespace Festival.Game.DataTables;

/// <summary>A moment at which the shop may offer a pack by itself.</summary>
public abstract class ShopPackPushTiming : TableBean;

public sealed class ShopPackPushTiming_ReachPlayerLevel : ShopPackPushTiming { public int TargetLevel; }

public sealed class ShopPackPushTiming_NotEnoughCashForSimBuilding : ShopPackPushTiming;

public sealed class ShopPackPushTiming_NotEnoughGoldForSimBuilding : ShopPackPushTiming;

public sealed class ShopPackPushTiming_NotEnoughFameForWorldTour : ShopPackPushTiming;

public sealed class ShopPackPushTiming_NotEnoughExpWhenLevelUpMusician : ShopPackPushTiming;

public sealed class ShopPackPushTiming_RefuseWatchAds : ShopPackPushTiming;

public sealed class ShopPackPushTiming_NotEnoughFragmentWhenRankUpMusician : ShopPackPushTiming;

public sealed class ShopPackPushTiming_CloseGachaBoxOpenPage : ShopPackPushTiming;

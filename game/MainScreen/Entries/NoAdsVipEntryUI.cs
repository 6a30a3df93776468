namespace Festival.Game.MainScreen;

/// <summary>To a game without adverts, until the player has it.</summary>
public sealed class NoAdsVipEntryUI : FunctionEntryUI
{
    protected override IFeature Feature { get; } = new Offer();
    protected override bool IsShownWhenLocked => false;

    private sealed class Offer : IFeature
    {
        private static int Pack => 24;

        public bool IsBaseFunctionValid => App.Instance.AccountManager.GlobalPlayerLevel >= StoreConfig.Instance.NoAdsVipMainPageUnlockRank
            && App.Instance.ShopManager.FindPack(Pack) is { IsAvailable: true };

        public void Enter() => App.Instance.UIManager.OpenPage(UIPageId.NoAdsPopPage);
    }
}

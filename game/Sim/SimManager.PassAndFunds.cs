namespace Festival.Game.Sim;

// What belongs to the open map and is opened by purchases: its season pass and its two funds.
public sealed partial class SimManager
{
    public GrowthFund GrowthFund { get; } = new();
    public WorldTourFund WorldTourFund { get; } = new();

    private void Init_Account()
    {
        MessageSystem.Register<GlobalPlayerLevelChangeEvent>(OnPlayerLevelChanged);
        MessageSystem.Register<OnPurchaseSuccessEvent>(OnPassPurchased);
    }

    private void ResetLevelAccountInfo()
    {
        GrowthFund.EnterLevel();
        WorldTourFund.EnterLevel();
        SyncBattlePassInfo();
    }

    private void OnPlayerLevelChanged(GlobalPlayerLevelChangeEvent e)
    {
        CheckBattlePassOpenState();
        App.Instance.ShopManager.UpdateMainPageShopRedDot();
    }
}

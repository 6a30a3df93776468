namespace Festival.Game.Gacha;

/// <summary>The purse of the auditions, with the keys of the pool that is open.</summary>
public sealed class GachaPageCurrency : Component
{
    public CorvaneNumberRoller RollerDiamond = null!;
    public CorvaneNumberRoller RollerGold = null!;
    public SceneObject GoldRect = null!;
    public CorvaneNumberRoller RollerGachaKey = null!;
    public Image GachaKeyImage = null!;
    public Button BtnDiamondAdd = null!;
    public Button BtnGachakeyAdd = null!;

    private CommonRewardType _key;

    public void Show(GachaPoolModel pool)
    {
        _key = pool.KeyPrice.Type;
        GachaKeyImage.Source = RewardManager.GetRewardIconPath(_key);
        Refresh();
    }

    /// <summary>The gold that somebody has brought along. The purse has it already.</summary>
    public void Receive(SceneObject from, GameCurrencyNum gold)
    {
        if (gold.Type == CommonRewardType.Gold)
            App.Instance.FlyItemHelper.FlyItem(FlyEffectsType.Gold, from, GoldRect);
    }

    protected override void Awake()
    {
        this.Listen<CurrencyChangedEvent>(_ => Refresh());
        BtnDiamondAdd.OnTap(static () => EnterShop(ShopPageTagId.Currency));
        BtnGachakeyAdd.OnTap(static () => EnterShop(ShopPageTagId.Pack));
    }

    private void Refresh()
    {
        var account = App.Instance.AccountManager;
        RollerDiamond.SetTarget(account.GetDiamond);
        RollerGold.SetTarget(account.GetGold);
        RollerGachaKey.SetTarget(account.GetGachaKey(_key));
    }

    private static void EnterShop(ShopPageTagId tab) => App.Instance.ShopManager.EnterShopPage(tab);
}

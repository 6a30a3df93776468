namespace Festival.Game.Gacha;

/// <summary>The purse of the auditions, with the keys of the pool that is open.</summary>
public sealed class GachaPageCurrency : Component
{
    public CorvaneNumberRoller RollerDiamond = null!;
    public CorvaneNumberRoller RollerStartLight = null!;
    public CorvaneNumberRoller RollerHighStartLight = null!;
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

    protected override void Awake()
    {
        BtnDiamondAdd.OnTap(static () => EnterShop(ShopPageTagId.Currency));
        BtnGachakeyAdd.OnTap(static () => EnterShop(ShopPageTagId.Pack));
    }

    protected override void OnEnable() => MessageSystem.Register<CurrencyChangedEvent>(OnCurrencyChanged);
    protected override void OnDisable() => MessageSystem.UnRegister<CurrencyChangedEvent>(OnCurrencyChanged);

    private void OnCurrencyChanged(CurrencyChangedEvent e) => Refresh();

    private void Refresh()
    {
        var account = App.Instance.AccountManager;
        RollerDiamond.SetTarget(account.GetDiamond);
        RollerStartLight.SetTarget(account.GetStarlight);
        RollerHighStartLight.SetTarget(account.GetHighStarlight);
        RollerGachaKey.SetTarget(account.GetGachaKey(_key));
    }

    private static void EnterShop(ShopPageTagId tab) => App.Instance.ShopManager.EnterShopPage(tab);
}

namespace Festival.Game.Shop;

/// <summary>One row of a fund, on the page that shows it.</summary>
public readonly record struct FundRow(FundPage Page, bool IsBase)
{
    public MapFund Fund => Page.Fund;
}

/// <summary>Sells a row of a fund. What the map has reached already is paid at once.</summary>
public sealed class FundBuyPopPage : DataPage<FundBuyPopPage, FundRow>
{
    public Button closeBtn = null!;
    public SceneObject bgBase = null!;
    public SceneObject bgAdvanced = null!;
    public Text titleText = null!;
    public Text textDesc = null!;
    public Text textDiamond = null!;
    public StoreButton btnBuy = null!;

    protected override void Awake() => CloseBy(closeBtn);

    protected override void OnOpenBefore()
    {
        var (fund, isBase) = (Data.Fund, Data.IsBase);
        var (title, description) = (fund is GrowthFund, isBase) switch
        {
            (true, true) => ("Fund_Title_Txt", "Fund_Makesure_Txt"),
            (true, false) => ("Fund_Title_Luxurious_Txt", "Fund_Makesure_Luxurious_Txt"),
            (false, true) => ("Shop_VIP_Pack_TourGrowth", "TourFund_Makesure"),
            (false, false) => ("TourFund_Title_Luxurious_Txt", "TourFund_Makesure_Luxurious"),
        };
        bgBase.SetActive(isBase);
        bgAdvanced.SetActive(!isBase);
        titleText.Value = UiUtility.GetText(title);
        textDesc.Value = UiUtility.GetText(description);
        textDiamond.Value = FormatUtility.FormatDiamond(isBase ? fund.Offer.BaseDiamondValue : fund.Offer.AdvancedDiamondValue);
        btnBuy.Offer(isBase ? fund.Offer.BaseIapId : fund.Offer.AdvancedIapId, onSuccess: OnBought);
    }

    private void OnBought(OnPurchaseSuccessEvent e)
    {
        var paid = Data.Fund.ClaimAll(Data.IsBase);
        Close();
        Data.Page.PlayBuyAnim(Data.IsBase, paid);
    }
}

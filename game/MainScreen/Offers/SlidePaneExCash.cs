namespace Festival.Game.MainScreen;

/// <summary>Some minutes' income at once.</summary>
public sealed class SlidePaneExCash : SlidePane
{
    public Text textCash = null!;

    protected override float Cd => AdParamConfig.Instance.ExCashCD;
    protected override float ShortCd => AdParamConfig.Instance.ExCashShortCD;
    protected override UIPageId OfferPage => UIPageId.ExCashPage;

    /// <summary>For a guide that explains it.</summary>
    public void PlayShowAnim() => Show();

    protected override void UpdateInfo() => textCash.Value = $"+{FormatUtility.FormatMoney(App.Instance.SimManager.GetTotalProfitForExCash())}";

    protected override AdOffer Offer()
    {
        int cash = App.Instance.SimManager.GetTotalProfitForExCash();
        return new($"+{FormatUtility.FormatMoney(cash)}", from =>
        {
            RewardManager.PayCash(ETransactionName.CashChange, cash, from);
            AnalyticsManager.OnCashGet("ad_extracash", cash);
        }, isRewarded => ResetCdAndShow(!isRewarded));
    }
}

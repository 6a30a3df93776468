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

    protected override void Offer(MainAdPopPage page)
    {
        int cash = App.Instance.SimManager.GetTotalProfitForExCash();
        page.Offer($"+{FormatUtility.FormatMoney(cash)}", () =>
        {
            App.Instance.SimManager.AddCash(cash, isSendMessage: false);
            App.Instance.FlyItemHelper.FlyItem(FlyEffectsType.Cash, page.textValue.Object);
            AnalyticsManager.OnCashGet("ad_extracash", cash);
        }, isRewarded => ResetCdAndShow(!isRewarded));
    }
}

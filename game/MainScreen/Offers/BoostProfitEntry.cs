namespace Festival.Game.MainScreen;

/// <summary>The round button that leads to better income, and counts it down while it runs.</summary>
public sealed class BoostProfitEntry : Component
{
    private const float RefreshSeconds = 0.5f;

    public Button btnBoostProfit = null!;
    public Text textBoostRatio = null!;
    public Text textBoostProfitCd = null!;
    public SceneObject btnBoostStarEffect = null!;
    public Sequence btnBoostProfitShiny = null!;

    private int _shownSeconds = -1;

    protected override void Awake()
    {
        btnBoostProfit.OnTap(OnClick);
        textBoostRatio.Value = string.Create(LocalizationHelper.NumberSigns, $"x{AdParamConfig.Instance.BoostProfitRatio}");
        Object.RefreshEvery(RefreshSeconds, Refresh);
        Refresh();
    }

    private void Refresh()
    {
        int seconds = App.Instance.SimManager.IsBoostProfit ? (int)Math.Ceiling(App.Instance.SimManager.GetBoostProfitTimeCd()) : 0;
        if (seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        textBoostProfitCd.SetActive(seconds > 0);
        btnBoostStarEffect.SetActive(seconds > 0);
        textBoostProfitCd.Value = FormatUtility.FormatTime(seconds);
        if (seconds > 0)
            btnBoostProfitShiny.Reset();
        else if (!btnBoostProfitShiny.IsPlaying)
            btnBoostProfitShiny.Restart();
    }

    private static void OnClick()
    {
        AudioManager.PlaySound(AudioClipName.BuildPopUp);
        App.Instance.UIManager.OpenPage(UIPageId.BoostProfitPage);
    }
}

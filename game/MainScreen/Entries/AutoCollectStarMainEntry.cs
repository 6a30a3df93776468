namespace Festival.Game.MainScreen;

/// <summary>Lets somebody pick up the stars for an advert, and counts down while he does.</summary>
public sealed class AutoCollectStarMainEntry : Component, IMainPageEntry
{
    public Text textCd = null!;
    public SceneObject paneInactive = null!;

    private int _shownSeconds = -1;

    private static SimManager Sim => App.Instance.SimManager;

    public void Init() => GetComponent<Button>()!.OnTap(OnClick);

    public void Refresh()
    {
        int seconds = (int)Math.Ceiling(Sim.GetAutoCollectStarTimeLeft());
        Object.SetActive(seconds > 0 || Sim.GetBattlePassOpenState() == BattlePassOpenState.Opening);
        if (seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        paneInactive.SetActive(seconds == 0);
        textCd.SetActive(seconds > 0);
        textCd.Value = FormatUtility.FormatTime(seconds);
    }

    private static void OnClick()
    {
        if (!Sim.IsAutoCollectStarActive())
            MainAdPopPage.Open(UIPageId.AutoCollectStarPage, AdOffer.AutoCollectStar());
    }
}

namespace Festival.Game.MainScreen;

/// <summary>Points new players at the button for better income, until they have grown used to it.</summary>
public sealed class BoostProfitFinger : Component
{
    public SceneObject btnBoostFinger = null!;
    public Sequence AnimTap = null!;

    private float _fingerAnimTimer;

    protected override void Update()
    {
        // A guide has a finger of its own.
        if (App.Instance.SimManager.IsBoostProfit || TutorialManager.IsGuideRunning)
        {
            btnBoostFinger.SetActive(false);
            return;
        }
        if (!App.Instance.UIManager.IsThisPageTopmost(UIPageId.MainPage))
        {
            if (AnimTap.IsPlaying)
                AnimTap.Complete();
            return;
        }
        var config = MainPageWeakGuideConfig.Instance;
        int level = App.Instance.AccountManager.GlobalPlayerLevel;
        bool isShown = level >= config.DoubleIncomeWeakGuide_OpenPlayerLevel && level < config.DoubleIncomeWeakGuide_ClosePlayerLevel;
        btnBoostFinger.SetActive(isShown);
        if (!isShown || AnimTap.IsPlaying)
            return;
        _fingerAnimTimer += Time.UnscaledDelta;
        if (_fingerAnimTimer < config.DoubleIncomeWeakGuide_DisplayFrequency)
            return;
        _fingerAnimTimer = 0;
        AnimTap.Restart();
    }
}

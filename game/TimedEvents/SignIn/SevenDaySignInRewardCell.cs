namespace Festival.Game.TimedEvents;

/// <summary>A present, printed on a shirt.</summary>
public sealed class SevenDaySignInRewardCell : Component
{
    public Button btnBg = null!;
    public Image imageBg = null!;
    public SceneObject glow = null!;
    public Image icon = null!;
    public Text text = null!;
    public SceneObject ad = null!;
    public SceneObject lockGo = null!;
    public SceneObject got = null!;

    internal Action? Clicked;

    private static SevenDaySignInManager SignIn => App.Instance.SevenDaySignInManager;

    public void SetData(CommonRewardData reward, SevenDaySignInRewardData day, SignInRewardType type)
    {
        int state = SignIn.StateOf(day, type);
        bool isTaken = state == SevenDaySignInRewardStateInfo.Taken;
        imageBg.Source = type switch
        {
            SignInRewardType.Free => "shirtBlue",
            SignInRewardType.WatchAd => "shirtPurple",
            _ => "shirtYellow",
        };
        icon.Source = RewardManager.GetBattlePassRewardIconPath(reward.RewardType, reward.Value);
        text.Value = RewardManager.GetRewardStringFormatValue(reward.RewardType, reward.Value);
        glow.SetActive(SignIn.CanTake(day, type));
        ad.SetActive(type == SignInRewardType.WatchAd && !isTaken && !App.Instance.AccountManager.IsNoAds());
        lockGo.SetActive(state == 0);
        got.SetActive(isTaken);
    }

    protected override void Awake() => btnBg.OnTap(() => Clicked?.Invoke());
}

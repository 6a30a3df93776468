using static Festival.Game.WorldTour.WorldTourAreaExpRewardState;

namespace Festival.Game.WorldTour;

/// <summary>Something to take along a country's way. Until it can be had, a tap says what it is.</summary>
public sealed class AreaRewardProgressNode : Component
{
    private const float ShowDuration = 1.5f;

    public Button BtnTake = null!;
    public Image ImgReward = null!;
    public SceneObject ImgTalk = null!;
    public SceneObject ImgCheckMark = null!;
    public SceneObject ImgGlow = null!;
    public Sequence AnimBreath = null!;
    public SceneObject DetailPanel = null!;
    public Text TextRewardValue = null!;

    private AreaExpRewardModel _reward = null!;
    private Action<AreaExpRewardModel, SceneObject>? _onGetReward;
    private float _secondsToShow;

    public void SetData(AreaExpRewardModel reward, Action<AreaExpRewardModel, SceneObject> onGetReward)
    {
        (_reward, _onGetReward) = (reward, onGetReward);
        if (reward.Reward is { } common)
            (ImgReward.Source, TextRewardValue.Value) = (RewardManager.GetRewardIconPath(common.RewardType, common.Value), RewardManager.GetRewardStringFormatValue(common.RewardType, common.Value));
        else
            TextRewardValue.Value = UiUtility.GetText("WorldTourPage_Talk");
        ImgReward.SetActive(reward.Reward != null);
        ImgTalk.SetActive(reward.Reward == null);
        ImgCheckMark.SetActive(reward.CurrentState == Acquired);
        ImgGlow.SetActive(reward.CurrentState == WaitingToAcquire);
        ImgReward.Grey = reward.CurrentState == Acquired ? 0.8f : 0;
        if (reward.CurrentState == WaitingToAcquire)
            AnimBreath.Restart();
        else
            AnimBreath.Reset();
        DetailPanel.SetActive(false);
    }

    protected override void Awake() => BtnTake.OnTap(OnTap);

    protected override void Update()
    {
        if (!DetailPanel.ActiveSelf)
            return;
        _secondsToShow -= Time.UnscaledDelta;
        DetailPanel.SetActive(_secondsToShow > 0);
    }

    private void OnTap()
    {
        if (_reward.CurrentState == WaitingToAcquire)
        {
            _onGetReward?.Invoke(_reward, BtnTake.Object);
            return;
        }
        _secondsToShow = ShowDuration;
        DetailPanel.SetActive(true);
    }
}

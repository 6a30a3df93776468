namespace Festival.Game.Musicians;

public sealed class MusicianDiamondExchangeOffer : Component
{
    public Button Btn = null!;
    public Image Icon = null!;
    public Text Value = null!;
    public SceneObject GreyMask = null!;
    public SceneObject Selected = null!;

    private CommonRewardData? _reward;
    private Action<CommonRewardData>? _onClick;

    protected override void Awake() => Btn.OnTap(OnClick);

    /// <param name="reward">Null hides it.</param>
    public void SetData(CommonRewardData? reward, MusicianClipExchangeShelf shelf, Action<CommonRewardData> click)
    {
        (_reward, _onClick) = (reward, click);
        Object.SetActive(reward != null);
        if (reward == null)
            return;
        Icon.Source = RewardManager.GetRewardIconPath(reward.RewardType, reward.Value);
        Value.Value = $"x{reward.Value}";
        GreyMask.SetActive(shelf.HasChosen && reward != shelf.Reward);
        Selected.SetActive(reward == shelf.Reward);
    }

    private void OnClick() => _onClick!(_reward!);
}

namespace Festival.Game.TimedEvents;

/// <summary>A present along the count of spins.</summary>
public sealed class TurntableWheelProcessRewardItem : Component
{
    private const float Way = 860, FirstPlace = -36;

    public SceneObject canEnoughIcon = null!;
    public Button rewardBtn = null!;
    public Image icon = null!;
    public SceneObject iconEffect = null!;
    public SceneObject rewardIcon = null!;
    public Text rewardCount = null!;

    private static TurntableManager Wheel => App.Instance.TurntableManager;

    internal TurntableWheelSubPage Page { private get; set; } = null!;

    public TurntableProcessRewardInfo Info { get; private set; } = null!;

    /// <param name="rows">In the order of their places; the last one stands at the end.</param>
    public void SetData(List<TurntableProcessRewardInfo> rows, int index)
    {
        Object.SetActive(index < rows.Count);
        if (index >= rows.Count)
            return;
        Info = rows[index];
        Object.Widget!.At = new(Way * (index + 1) / rows.Count + FirstPlace, 0);
        icon.Source = RewardManager.GetRewardIconPath(Info.RewardType, Info.RewardValue);
        rewardCount.Value = FormatUtility.FormatMoney(Info.ContionValue);
        canEnoughIcon.SetActive(Wheel.CanTake(Info));
        iconEffect.SetActive(Wheel.IsTaken(Info));
        rewardIcon.SetActive(Wheel.IsTaken(Info));
    }

    protected override void Awake() => rewardBtn.OnTap(OnRewardClick);

    private void OnRewardClick()
    {
        if (!Wheel.Take(Info, icon.Object))
            Page.ShowDetail(this);
    }
}

namespace Festival.Game.TimedEvents;

/// <summary>The tasks that earn tickets, and the skewer on which every one of them puts a piece.</summary>
public sealed class TurntableTaskScroller : Component
{
    public const string TutorialFirstTaskCompleteBtnId = "抽奖券待领取";

    public Text procesScoreText = null!;
    public Text DailyTimeCount = null!;
    public List<TurntableTaskProcessItem> Pieces = [];
    public List<TurntableTaskProcessRewardItem> ProcessRewardItemList = [];
    public VirtualList EGrid = null!;

    private List<TurntableTaskModel> _tasks = [];
    private int _shownScore;

    private static TurntableManager Wheel => App.Instance.TurntableManager;

    protected override void Awake()
    {
        Object.RefreshEvery(1, RefreshTime);
        this.Listen<TurntableManager.TurntableChangeEvent>(OnChanged);
    }

    protected override void OnEnable()
    {
        _tasks = Wheel.GetUIDisplayTaskModels();
        EGrid.Show<TurntableTaskGridCell>(_tasks.Count, Fill);
        Refresh();
        RefreshTime();
    }

    private void OnChanged(TurntableManager.TurntableChangeEvent e)
    {
        _tasks = Wheel.GetUIDisplayTaskModels();
        EGrid.SetCount(_tasks.Count);
        if (Wheel.TaskScore > _shownScore && TableManager.Tables.TbTurntableTaskProcessReward.DataList.Exists(static present => present.ContionValue == Wheel.TaskScore))
            AudioManager.PlaySound(AudioClipName.GameTurntable_ScoreNode);
        Refresh();
    }

    private void Refresh()
    {
        var rows = TableManager.Tables.TbTurntableTaskProcessReward.DataList;
        _shownScore = Wheel.TaskScore;
        procesScoreText.Value = UiUtility.GetText("Wheel_TaskPoint", Wheel.TaskScore);
        for (int i = 0; i < Pieces.Count; i++)
            Pieces[i].SetData(i < rows[^1].ContionValue, i < Wheel.TaskScore);
        for (int i = 0; i < ProcessRewardItemList.Count; i++)
            ProcessRewardItemList[i].SetData(rows, i);
    }

    private void RefreshTime() =>
        DailyTimeCount.Value = UiUtility.GetText("Wheel_TaskPoint_Refresh", FormatUtility.FormatTime(AppTimeUtil.GetSecondsToNextDay()));

    private void Fill(TurntableTaskGridCell cell, int index)
    {
        cell.SetData(_tasks[index]);
        if (index == 0 && _tasks[0].CurrPhase == DeedTaskPhase.WaitingComplete)
            cell.TutorialRefBtnComplete.RegisterId(TutorialFirstTaskCompleteBtnId);
    }
}

/// <summary>A piece on the skewer.</summary>
public sealed class TurntableTaskProcessItem : Component
{
    public SceneObject finishIcon = null!;
    public Sequence AnimIn = null!;

    public void SetData(bool isUsed, bool isDone)
    {
        bool isNew = isDone && !finishIcon.ActiveSelf;
        Object.SetActive(isUsed);
        finishIcon.SetActive(isDone);
        if (isNew)
            AnimIn.Restart();
    }
}

/// <summary>A present along the skewer.</summary>
public sealed class TurntableTaskProcessRewardItem : Component
{
    private const float Way = 900, FirstPlace = -50;

    public SceneObject glow = null!;
    public Button rewardBtn = null!;
    public Image enoughIcon = null!;
    public SceneObject getIcon = null!;
    public Text rewardCount = null!;

    private TurntableTaskProcessRewardInfo _row = null!;

    private static TurntableManager Wheel => App.Instance.TurntableManager;

    public void SetData(List<TurntableTaskProcessRewardInfo> rows, int index)
    {
        Object.SetActive(index < rows.Count);
        if (index >= rows.Count)
            return;
        _row = rows[index];
        Object.Widget!.At = new(Way * _row.ContionValue / rows[^1].ContionValue + FirstPlace, 0);
        enoughIcon.Source = RewardManager.GetRewardIconPath(_row.RewardType, _row.RewardValue);
        rewardCount.Value = RewardManager.GetRewardStringFormatValue(_row.RewardType, _row.RewardValue);
        glow.SetActive(Wheel.CanTake(_row));
        getIcon.SetActive(Wheel.IsTaken(_row));
    }

    protected override void Awake() => rewardBtn.OnTap(OnRewardClick);

    private void OnRewardClick()
    {
        if (!Wheel.Take(_row, enoughIcon.Object) && !Wheel.IsTaken(_row))
            GameMessageManager.ShowRefusal("Offer_NotYet");
    }
}

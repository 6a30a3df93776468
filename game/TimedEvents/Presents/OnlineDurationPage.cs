namespace Festival.Game.TimedEvents;

/// <summary>The free presents on their shelves, the pig above them, and one more present at a time on the tray.</summary>
public sealed class OnlineDurationPage : UIPage
{
    private const float SlideSeconds = 0.3f, SlideWay = 1500;

    public Button closeButton = null!;
    public ShopPageTopInfo shopPageTopInfo = null!;
    public VirtualList rowList = null!;

    public SceneObject PigPane = null!;
    public Button pigButton = null!;
    public Sequence pigAnimation = null!;
    public Image pigFill = null!;
    public SceneObject FingerEffect = null!;
    public Text unlockTipValueText = null!;
    public Text pigProgressText = null!;
    public Text RefreshCountDownText = null!;

    public OnlineDurationPage_BottomReward BottomReward1 = null!;
    public OnlineDurationPage_BottomReward BottomReward2 = null!;
    public Widget FingerSwipe = null!;
    public Button btnLeft = null!;
    public Button btnRight = null!;

    private List<OnlineDurationFreeRewardData> _rows = [];
    private OnlineDurationPage_BottomReward _current = null!;
    private int _pack;
    private bool _isSliding;

    private static OnlineDurationManager Online => App.Instance.OnlineDurationManager;
    private static List<OnlineDurationAdRewardData> Packs => OnlineDurationManager.AdvertRows;

    /// <summary>The first that is left, or the last one.</summary>
    private static int FirstPack => Packs.FindIndex(static row => !Online.IsTaken(row)) is >= 0 and var first ? first : Packs.Count - 1;

    protected override void Awake()
    {
        _current = BottomReward1;
        CloseBy(closeButton);
        pigButton.Clicked += OnPigClick;
        btnLeft.Clicked += () => OnArrowClick(-1);
        btnRight.Clicked += () => OnArrowClick(1);
        FingerSwipe.OnSwipe(OnSwipe);
        Object.RefreshEvery(1, RefreshTimes);
        this.Listen<OnlineDurationManager.OnlineDurationInfoUpdateEvent>(OnChanged);
        this.Listen<OnlineDurationManager.OnlineDurationAdRewardApplyEvent>(OnPackTaken);
    }

    protected override void OnOpenBefore()
    {
        shopPageTopInfo.UpdateStates();
        _rows = [];
        ShowRows();
        ShowPig();
        ShowPack(FirstPack);
    }

    /// <summary>A free present has left its cup: it counts for the pig and for the tray as well, as long as they have room. The tray offers itself when it is full.</summary>
    internal void ShowWhatItIsGoodFor(SceneObject cup)
    {
        if (Online.IsPigHere && Online.PaidRewardNumberProgress <= OnlineDurationManager.GetTotalPaidRewardProgressNumber())
            App.Instance.FlyItemHelper.FlyItem(FlyEffectsType.Diamond, cup, pigButton.Object, isMute: true);
        if (Online.AdRewardNumberProgressToday <= Packs.Sum(static row => row.Number))
            App.Instance.FlyItemHelper.FlyItem(FlyEffectsType.Diamond, cup, _current.PackIcon.Object, isMute: true, picture: "cookie");
        if (Packs.Find(static row => Online.CanTake(row) && Online.GetProgress(row) == row.Number) is not { } pack)
            return;
        var reward = pack.AdReward[0];
        MainAdPopPage.OfferMore(UIPageId.OnlineDurationAdRewardPopPage, new(RewardManager.GetRewardStringFormatValue(reward.RewardType, reward.Value), from => Online.Take(pack, from))
        {
            Icon = OnlineDurationPage_BottomReward.IconOf(pack),
            IsFree = Online.CheckAdRewardGotSkipAd(pack),
        });
    }

    /// <summary>What can be taken stands on top, what is taken below. They move only when the order has changed.</summary>
    private void ShowRows()
    {
        List<OnlineDurationFreeRewardData> rows = [.. OnlineDurationManager.FreeRows.OrderBy(static row => Online.CanTake(row) ? 0 : Online.IsTaken(row) ? 2 : 1)];
        if (rows.SequenceEqual(_rows))
        {
            rowList.Refresh();
            return;
        }
        _rows = rows;
        rowList.Show<OnlineDurationPage_RewardCell>(rows.Count, (cell, index) => cell.SetData(this, _rows[index]));
    }

    private void ShowPig()
    {
        int whole = OnlineDurationManager.GetTotalPaidRewardProgressNumber(), inside = Math.Min(whole, Online.PaidRewardNumberProgress);
        PigPane.SetActive(Online.IsPigHere);
        pigFill.FillAmount = (float)inside / whole;
        pigProgressText.Value = FormatUtility.FormatProgress(inside, whole);
        unlockTipValueText.Value = FormatUtility.FormatDiamond(OnlineDurationManager.GetTotalPaidRewardValue());
        FingerEffect.SetActive(Online.PaidRewardNumberProgress >= OnlineDurationManager.PigRows[0].Number && !Online.IsFirstPaidRewardEffectHide);
        if (!Online.IsPigFull)
            pigAnimation.Reset();
        else if (!pigAnimation.IsPlaying)
            pigAnimation.Restart();
        RefreshTimes();
    }

    private void RefreshTimes() =>
        RefreshCountDownText.Value = UiUtility.GetText("OnlineDurationPage_RemainTime", FormatUtility.FormatTime(AppTimeUtil.GetSecondsToNextDay()));

    private void ShowPack(int index)
    {
        _pack = index;
        _current.SetData(Packs[index]);
        btnLeft.SetActive(index > 0);
        btnRight.SetActive(index < Packs.Count - 1);
    }

    private void SlideTo(int index)
    {
        if (_isSliding || index == _pack)
        {
            ShowPack(_pack);
            return;
        }
        _isSliding = true;
        float side = index > _pack ? SlideWay : -SlideWay;
        var (leaving, coming) = (_current.Object.Widget!, (_current == BottomReward1 ? BottomReward2 : BottomReward1).Object.Widget!);
        _current = _current == BottomReward1 ? BottomReward2 : BottomReward1;
        ShowPack(index);
        Tween.Float(0, 1, SlideSeconds, share =>
        {
            leaving.At = leaving.At with { X = -side * share };
            coming.At = coming.At with { X = side * (1 - share) };
        }, Ease.InOutQuad, unscaled: true).OnComplete(() => _isSliding = false);
    }

    private void OnChanged(OnlineDurationManager.OnlineDurationInfoUpdateEvent e)
    {
        ShowRows();
        ShowPig();
        // A new day begins with the first one.
        ShowPack(Online.AdRewardNumberProgressToday == 0 ? FirstPack : _pack);
    }

    private void OnPackTaken(OnlineDurationManager.OnlineDurationAdRewardApplyEvent e) => SlideTo(FirstPack);

    private void OnArrowClick(int way)
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        SlideTo(Math.Clamp(_pack + way, 0, Packs.Count - 1));
    }

    private void OnSwipe(int step)
    {
        if (Packs.IsInRange(_pack + step))
            OnArrowClick(step);
    }

    private void OnPigClick()
    {
        AudioManager.PlaySound(AudioClipName.PigOink);
        Online.HidePigHint();
        FingerEffect.SetActive(false);
        App.Instance.UIManager.OpenPage(UIPageId.OnlineDurationPaidRewardPopPage);
    }
}

using ImGuiNET;

namespace Festival.Game.TimedEvents;

/// <summary>
/// Stay for Tea: presents for the time played today. Every free one is a step towards a further one for an advert,
/// and puts something into the piggy bank.
/// </summary>
public sealed partial class OnlineDurationManager : IRecorderHandler, IFeature
{
    /// <summary>Something can be taken now, was taken, or begins anew.</summary>
    public readonly record struct OnlineDurationInfoUpdateEvent;

    /// <summary>A present for an advert has been taken.</summary>
    public readonly record struct OnlineDurationAdRewardApplyEvent;

    private const int Waiting = 1, Taken = 2;
    private const int PopupId = 10117, PopupSort = 6;

    private readonly Dictionary<int, int> _freeStates = [];
    private readonly Dictionary<int, int> _advertStates = [];
    private SecondTicker _ticker;
    private float _onlineToday;
    private long _lastOnline;
    private int _dayCount;
    private bool _isRewardedToday;
    private bool _isUnlocked;
    private bool _hasPoppedUp;

    /// <summary>Seconds played today.</summary>
    public float OnlineDurationToday => _onlineToday;

    /// <summary>Free presents taken today.</summary>
    public int AdRewardNumberProgressToday { get; private set; }

    /// <summary>The very first present for an advert needs none.</summary>
    public bool IsFirstAdRewardSkiped { get; private set; }

    public bool IsBaseFunctionValid => _isUnlocked || App.Instance.AccountManager.GlobalPlayerLevel >= StoreConfig.Instance.OnlineDurationUnlockLevel;
    public bool MainPageEntryAttentionEnable => _freeStates.ContainsValue(Waiting) || _advertStates.ContainsValue(Waiting);

    public static List<OnlineDurationFreeRewardData> FreeRows => TableManager.Tables.TbOnlineDurationFreeReward.DataList;
    public static List<OnlineDurationAdRewardData> AdvertRows => TableManager.Tables.TbOnlineDurationAdReward.DataList;

    public void Init()
    {
        UpdateStates();
        MessageSystem.Register<OnPurchaseSuccessEvent>(OnPurchased);
        GameConsole.AddDebug("在线时长", DrawDebug);
    }

    public void Update()
    {
        if (!_ticker.Step(Time.UnscaledDelta) || SdkAdManager.IsRewardVideoShown)
            return;
        if (_lastOnline > 0 && SavedMoment.DaysSince(ref _lastOnline) > 0)
            BeginDay();
        else
            _onlineToday++;
        _lastOnline = AppTimeUtil.GetNowSecond();
        UpdateStates();
        if (!IsBaseFunctionValid)
            return;
        FollowPig();
        TryPopUp();
    }

    public void Enter()
    {
        if (IsBaseFunctionValid)
            App.Instance.UIManager.OpenPage(UIPageId.OnlineDurationPage);
        else
            GameMessageManager.ShowLocked(StoreConfig.Instance.OnlineDurationUnlockLevel);
    }

    public bool CanTake(OnlineDurationFreeRewardData row) => _freeStates.GetValueOrDefault(row.Id) == Waiting;
    public bool IsTaken(OnlineDurationFreeRewardData row) => _freeStates.GetValueOrDefault(row.Id) == Taken;
    public bool CanTake(OnlineDurationAdRewardData row) => _advertStates.GetValueOrDefault(row.Id) == Waiting;
    public bool IsTaken(OnlineDurationAdRewardData row) => _advertStates.GetValueOrDefault(row.Id) == Taken;

    /// <summary>Seconds of play until it can be taken.</summary>
    public float GetRemainedTime(OnlineDurationFreeRewardData row) => Math.Max(row.Time - _onlineToday, 0);

    /// <summary>It comes without an advert, this once.</summary>
    public bool CheckAdRewardGotSkipAd(OnlineDurationAdRewardData row) => !IsFirstAdRewardSkiped && row == AdvertRows[0];

    /// <summary>The free presents of today that count for one for an advert: those before it have used up theirs.</summary>
    public int GetProgress(OnlineDurationAdRewardData row)
    {
        int left = AdRewardNumberProgressToday;
        foreach (var before in AdvertRows)
        {
            if (before == row)
                break;
            left = Math.Max(0, left - before.Number);
        }
        return left;
    }

    /// <param name="from">Where the present flies from.</param>
    /// <returns>False when it cannot be taken now.</returns>
    public bool Take(OnlineDurationFreeRewardData row, SceneObject? from = null)
    {
        if (!CanTake(row))
            return false;
        using (new RecordTransaction(ETransactionName.GetOnlineDurationReward))
        {
            CountDay();
            _freeStates[row.Id] = Taken;
            AdRewardNumberProgressToday++;
            PaidRewardNumberProgress++;
            AnalyticsManager.OnRewardsGet("onlinetime_free", RewardManager.Pay(ETransactionName.GetOnlineDurationReward, row.FreeReward, from));
            AnalyticsManager.OnOnlineTimeRewardClaim(_dayCount, (int)Math.Round(row.Time));
            UpdateStates();
        }
        MessageSystem.Send(new OnlineDurationInfoUpdateEvent());
        return true;
    }

    /// <summary>The player has paid with an advert, or need not.</summary>
    public bool Take(OnlineDurationAdRewardData row, SceneObject? from = null)
    {
        if (!CanTake(row))
            return false;
        using (new RecordTransaction(ETransactionName.GetOnlineDurationReward))
        {
            CountDay();
            _advertStates[row.Id] = Taken;
            IsFirstAdRewardSkiped |= row == AdvertRows[0];
            AnalyticsManager.OnRewardsGet("onlinetime_ads", RewardManager.Pay(ETransactionName.GetOnlineDurationReward, row.AdReward, from));
        }
        MessageSystem.Send(new OnlineDurationAdRewardApplyEvent());
        return true;
    }

    /// <summary>Yesterday's presents are gone; the piggy bank stays.</summary>
    private void BeginDay()
    {
        _freeStates.Clear();
        _advertStates.Clear();
        (_onlineToday, AdRewardNumberProgressToday) = (0, 0);
        (_isRewardedToday, IsFirstPaidRewardEffectHide) = (false, false);
        RecordManager.SaveSoon();
        MessageSystem.Send(new OnlineDurationInfoUpdateEvent());
    }

    private void UpdateStates()
    {
        bool isChanged = false;
        foreach (var row in FreeRows)
            isChanged |= row.Time <= _onlineToday && _freeStates.TryAdd(row.Id, Waiting);
        int left = AdRewardNumberProgressToday;
        foreach (var row in AdvertRows)
        {
            isChanged |= left >= row.Number && _advertStates.TryAdd(row.Id, Waiting);
            left = Math.Max(0, left - row.Number);
        }
        if (isChanged)
            MessageSystem.Send(new OnlineDurationInfoUpdateEvent());
    }

    private void CountDay()
    {
        if (!_isRewardedToday)
            _dayCount++;
        _isRewardedToday = true;
    }

    /// <summary>Shows itself once, when the player has nothing else before him.</summary>
    private void TryPopUp()
    {
        if (_hasPoppedUp || TutorialManager.IsGuideRunning || !App.Instance.UIManager.IsThisPageTopmost(UIPageId.MainPage))
            return;
        using var save = new RecordTransaction(ETransactionName.OnlineDurationPageAutoPop);
        (_hasPoppedUp, _isUnlocked) = (true, true);
        App.Instance.FullScreenPopupManager.AddPopupEventRuntime(new() { Id = PopupId, TargetPage = UIPageId.OnlineDurationPage, Sort = PopupSort });
    }

    private void DrawDebug()
    {
        if (ImGui.Button("【调试】每日刷新"))
            BeginDay();
        foreach (int minutes in (ReadOnlySpan<int>)[1, 5, 10, 30])
            if (ImGui.Button($"【调试】增加{minutes}分钟"))
                _onlineToday += minutes * 60;
    }
}

using ImGuiNET;

namespace Festival.Game.TimedEvents;

/// <summary>Pip's Ladder: presents that are taken one after the other, free, for an advert or bought. Their points bring some more.</summary>
public sealed class LadderGiftManager : IRecorderHandler, IFeature
{
    /// <summary>The ladder or its points are others now.</summary>
    public readonly record struct LadderGiftChangeEvent;

    /// <summary>The player has seen what the lowest rung held.</summary>
    public readonly record struct LadderGiftOnRewardTakeUIClose;

    private const int PopupId = 136, PopupSort = 136;

    private readonly EventRotation _rotation = new(TableManager.Tables.TbLadderGiftReward.DataList.ConvertAll(static row => new EventRotation.Turn(row.GroupId, row.LifeTime, row.CD)));
    private List<int> _takenRungs = [];
    private List<int> _takenPhases = [];
    private bool _isKnown;
    private bool _isUnlocked;
    private bool _wasOpen;
    private SecondTicker _ticker;

    /// <summary>There is a ladder.</summary>
    public bool IsBaseFunctionValid => _isUnlocked && _rotation.IsOpen;
    public bool MainPageEntryAttentionEnable => IsBaseFunctionValid && (CanTakePhase || NextRung is { ObtainType: not LadderGiftRewardObtainType.IAP });

    public int Points { get; private set; }
    public long SecondsToNextPhase => _rotation.SecondsToNextPhase;

    /// <summary>Null when all has been handed down.</summary>
    public LadderGiftIRewardInfo? NextRung => Rungs is var rungs && _takenRungs.Count < rungs.Count ? rungs[_takenRungs.Count] : null;

    /// <summary>The next thank-you for points; null after the last one.</summary>
    public LadderGiftPhaseRewardInfo? NextPhase => Phases is var phases && _takenPhases.Count < phases.Count ? phases[_takenPhases.Count] : null;
    public bool CanTakePhase => NextPhase is { } phase && Points >= phase.Points;

    /// <summary>Points towards the next thank-you, and how many it takes from the one before.</summary>
    public (int Reached, int Needed) Progress
    {
        get
        {
            int next = Math.Min(_takenPhases.Count, Phases.Count - 1), before = next == 0 ? 0 : Phases[next - 1].Points;
            return (Points - before, Phases[next].Points - before);
        }
    }

    private static Tables Tables => TableManager.Tables;
    private List<LadderGiftIRewardInfo> Rungs => Tables.TbLadderGiftReward.Get(_rotation.Id).LadderGiftIRewardInfoList;
    private List<LadderGiftPhaseRewardInfo> Phases => Tables.TbLadderGiftPhaseReward.Get(_rotation.Id).LadderGiftPhaseRewardList;

    public void Init()
    {
        if (!_isUnlocked)
            TryUnlock();
        else if (!_isKnown || _rotation.Follow())
            BeginLadder();
        _wasOpen = IsBaseFunctionValid;
        MessageSystem.Register<GlobalPlayerLevelChangeEvent>(OnPlayerLevelChange);
        MessageSystem.Register<OnPurchaseSuccessEvent>(OnPurchased);
        GameConsole.AddDebug("阶梯礼包", DrawDebug);
    }

    public void Update()
    {
        if (!_isUnlocked || !_ticker.Step(Time.UnscaledDelta))
            return;
        if (_rotation.Follow())
            BeginLadder();
        if (_wasOpen == IsBaseFunctionValid)
            return;
        _wasOpen = !_wasOpen;
        MessageSystem.Send(new LadderGiftChangeEvent());
    }

    public bool IsEntryUICanDisplay() => IsBaseFunctionValid;

    public void Enter()
    {
        if (IsBaseFunctionValid)
            App.Instance.UIManager.OpenPage(UIPageId.LadderGiftPage);
        else
            GameMessageManager.ShowLocked(LadderGiftSystemConfig.Instance.UnlockPlayerLevel);
    }

    /// <summary>The lowest rungs, as many as there is room for.</summary>
    public List<LadderGiftIRewardInfo> GetRungs(int most) => [.. Rungs.Skip(_takenRungs.Count).Take(most)];

    /// <summary>
    /// Hands down a rung that is free or paid for. Whoever has paid while another ladder was set up gets what he has paid for,
    /// and the new ladder stays as it is.
    /// </summary>
    /// <returns>False when it is not its turn.</returns>
    public bool Take(LadderGiftIRewardInfo rung)
    {
        bool isOfThisLadder = IsBaseFunctionValid && Rungs.Contains(rung);
        if (isOfThisLadder ? rung != NextRung : rung.ObtainType == LadderGiftRewardObtainType.Free)
            return false;
        using (new RecordTransaction(ETransactionName.LadderGiftTakeReward))
        {
            if (isOfThisLadder)
            {
                _takenRungs.Add(rung.Id);
                Points += rung.Points;
            }
            AnalyticsManager.OnRewardsGet("ladder_gift", RewardManager.PayInDialog(
                ETransactionName.LadderGiftTakeReward, rung.Rewards, UiUtility.GetText("Wheel_ReceiveTip"), static () => MessageSystem.Send(new LadderGiftOnRewardTakeUIClose())));
        }
        return true;
    }

    /// <param name="from">Where the thank-you flies from.</param>
    public bool TakePhase(SceneObject? from = null)
    {
        if (!IsBaseFunctionValid || !CanTakePhase || NextPhase is not { } phase)
            return false;
        using (new RecordTransaction(ETransactionName.LadderGiftPhaseTakeReward))
        {
            _takenPhases.Add(phase.Id);
            AnalyticsManager.OnRewardsGet("ladder_gift", [RewardManager.Pay(ETransactionName.LadderGiftPhaseTakeReward, phase.RewardType, phase.RewardValue, from)]);
        }
        MessageSystem.Send(new LadderGiftChangeEvent());
        return true;
    }

    public void Load(GameRecord record)
    {
        (_isUnlocked, Points) = (record.HasLadderGiftSystemUnlock, record.Points);
        (_takenRungs, _takenPhases) = ([.. record.rewardGift], [.. record.rewardPhase]);
        _isKnown = _rotation.Resume(record.LadderGiftGroupId, record.LadderGiftStartTimestamp);
    }

    public void GiveBack(GameRecord record, LostTime lost)
    {
        var before = lost.Before;
        if (!_rotation.IsStillOn(before.LadderGiftGroupId, before.LadderGiftStartTimestamp, lost))
            return;
        if (record.LadderGiftStartTimestamp != before.LadderGiftStartTimestamp)
            (record.LadderGiftGroupId, record.Points, record.rewardGift, record.rewardPhase) = (before.LadderGiftGroupId, before.Points, before.rewardGift, before.rewardPhase);
        record.LadderGiftStartTimestamp = lost.Move(before.LadderGiftStartTimestamp);
    }

    public void Save(GameRecord record)
    {
        record.LadderGiftSystemVersion = LadderGiftSystemVersion.Init;
        (record.HasLadderGiftSystemUnlock, record.Points) = (_isUnlocked, Points);
        (record.LadderGiftGroupId, record.LadderGiftStartTimestamp) = (_rotation.Id, _rotation.Start);
        (record.rewardGift, record.rewardPhase) = ([.. _takenRungs], [.. _takenPhases]);
    }

    private bool TryUnlock()
    {
        if (_isUnlocked || App.Instance.AccountManager.GlobalPlayerLevel < LadderGiftSystemConfig.Instance.UnlockPlayerLevel)
            return false;
        _isUnlocked = true;
        _rotation.Begin();
        BeginLadder();
        return true;
    }

    private void BeginLadder()
    {
        using (new RecordTransaction(ETransactionName.LadderGiftChange))
            (Points, _takenRungs, _takenPhases) = (0, [], []);
        MessageSystem.Send(new LadderGiftChangeEvent());
    }

    private void OnPlayerLevelChange(GlobalPlayerLevelChangeEvent e)
    {
        if (TryUnlock())
            App.Instance.FullScreenPopupManager.AddPopupEventRuntime(new() { Id = PopupId, TargetPage = UIPageId.LadderGiftPage, Sort = PopupSort });
    }

    /// <summary>Inside the purchase's own change, also when it was made in an earlier run.</summary>
    private void OnPurchased(OnPurchaseSuccessEvent e)
    {
        if (NextRung is { ObtainType: LadderGiftRewardObtainType.IAP } next && next.IapId == e.iapId && Take(next))
            return;
        var others = Tables.TbLadderGiftReward.DataList.Where(row => !IsBaseFunctionValid || row.GroupId != _rotation.Id).SelectMany(static row => row.LadderGiftIRewardInfoList);
        if (others.FirstOrDefault(rung => rung.ObtainType == LadderGiftRewardObtainType.IAP && rung.IapId == e.iapId) is { } late)
            Take(late);
    }

    private void DrawDebug()
    {
        ImGui.Text($"{_rotation.Id} {SecondsToNextPhase}");
        if (_isUnlocked && ImGui.Button("重新开始"))
            BeginLadder();
    }
}

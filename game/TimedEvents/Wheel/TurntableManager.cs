namespace Festival.Game.TimedEvents;

/// <summary>The Wheel of Snacks: another one every week, spun with tickets that tasks earn.</summary>
public sealed partial class TurntableManager : IRecorderHandler, IFeature
{
    /// <summary>Spins, tickets, presents or the wheel itself are others now.</summary>
    public readonly record struct TurntableChangeEvent;

    /// <summary>The wheel can be spun no more until the next one is set up.</summary>
    public readonly record struct TurntableCloseEvent(int GroupId);

    private readonly EventRotation _rotation = new(TableManager.Tables.TbTurntableWheelReward.DataList.ConvertAll(static row => new EventRotation.Turn(row.GroupId, row.LifeTime, row.CD)));
    private TurntableWheelRecord _wheel = new();
    private SecondTicker _ticker;
    private bool _isUnlocked;
    private bool _wasOpen;

    /// <summary>The wheel stands and can be spun.</summary>
    public bool IsBaseFunctionValid => _isUnlocked && _rotation.IsOpen;
    public bool MainPageEntryAttentionEnable => IsWheelHaveRedPoint || IsTaskHaveRedPoint;

    public int CurrentGroupId => _rotation.Id;

    /// <summary>Until the wheel closes, or the next one opens.</summary>
    public long SecondsToNextPhase => _rotation.SecondsToNextPhase;

    private static Tables Tables => TableManager.Tables;
    private static TurntableSystemConfig Config => TurntableSystemConfig.Instance;
    private static AccountManager Account => App.Instance.AccountManager;

    public void Init()
    {
        if (_isUnlocked)
            Open();
        else
            TryUnlock(default);
        MessageSystem.Register<GlobalPlayerLevelChangeEvent>(TryUnlock);
        MessageSystem.Register<DeedEvent>(OnDeed);
        MessageSystem.Register<OnPurchaseSuccessEvent>(OnPurchased);
        GameConsole.AddDebug("转盘系统", DrawDebug, 28000);
    }

    public void Update()
    {
        if (!_isUnlocked || !_ticker.Step(Time.UnscaledDelta))
            return;
        if (_rotation.Follow())
            BeginWheel();
        bool isOpen = _rotation.IsOpen;
        if (_wasOpen && !isOpen)
            MessageSystem.Send(new TurntableCloseEvent(CurrentGroupId));
        _wasOpen = isOpen;
    }

    public void ResetOnDayPass()
    {
        if (!_isUnlocked)
            return;
        using (new RecordTransaction(ETransactionName.TurntableDailyWheelReset))
        {
            _wheel.BeginDay();
            BeginTaskDay();
        }
        MessageSystem.Send(new TurntableChangeEvent());
    }

    public void Enter()
    {
        if (!IsBaseFunctionValid)
        {
            GameMessageManager.ShowLocked(Config.UnlockPlayerLevel);
            return;
        }
        App.Instance.UIManager.OpenPage(UIPageId.TurntablePage);
        AnalyticsManager.OnFirstTurntableIconTime();
    }

    public void AddRaffleTickets(int addAmount, bool isSendMessage) => Account.AddRaffleTickets(addAmount, isSendMessage);

    public void Load(GameRecord record)
    {
        _isUnlocked = record.HasTurntableSystemUnlock;
        (_wheel, _tasks) = (record.runningTurntableWheel.Copy(), record.runningTurntableTask.Copy());
    }

    public void GiveBack(GameRecord record, LostTime lost)
    {
        var wheel = lost.Before.runningTurntableWheel;
        if (!_rotation.IsStillOn(wheel.TurntableGroupId, wheel.TurntableGroupStartTimestamp, lost))
            return;
        if (record.runningTurntableWheel.TurntableGroupStartTimestamp != wheel.TurntableGroupStartTimestamp)
            (record.runningTurntableWheel, record.runningTurntableTask) = (wheel, lost.Before.runningTurntableTask);
        record.runningTurntableWheel.TurntableGroupStartTimestamp = lost.Move(wheel.TurntableGroupStartTimestamp);
    }

    public void Save(GameRecord record)
    {
        record.TurntableVersion = TurntableSystemVersion.Init;
        record.HasTurntableSystemUnlock = _isUnlocked;
        (record.runningTurntableWheel, record.runningTurntableTask) = (_wheel.Copy(), _tasks.Copy());
    }

    private void TryUnlock(GlobalPlayerLevelChangeEvent e)
    {
        if (_isUnlocked || Account.GlobalPlayerLevel < Config.UnlockPlayerLevel)
            return;
        using var save = new RecordTransaction(ETransactionName.TurntableGourpChange);
        _isUnlocked = true;
        _rotation.Begin();
        Account.AddRaffleTickets(Config.FirstTickets);
        BeginWheel();
    }

    /// <summary>The wheel from the save, or the one that has come meanwhile.</summary>
    private void Open()
    {
        if (_rotation.Resume(_wheel.TurntableGroupId, _wheel.TurntableGroupStartTimestamp) && !_rotation.Follow())
        {
            // Since the clock was set back it may be another one.
            _wheel.TurntableGroupStartTimestamp = _rotation.Start;
            OpenTasks();
        }
        else
        {
            BeginWheel();
        }
        _wasOpen = _rotation.IsOpen;
    }

    /// <summary>Spins, presents and tasks begin anew with every wheel.</summary>
    private void BeginWheel()
    {
        using (new RecordTransaction(ETransactionName.TurntableGourpChange))
        {
            _wheel = new() { TurntableGroupId = CurrentGroupId, TurntableGroupStartTimestamp = _rotation.Start };
            _spinsSinceStart = 0;
            _tasks = new();
            OpenTasks();
        }
        MessageSystem.Send(new TurntableChangeEvent());
    }
}

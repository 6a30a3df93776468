namespace Festival.Game.Shows;

/// <summary>Leads a built stage through its day: the show that is on, and the one after it.</summary>
public sealed class StageActionRunner
{
    private readonly StageModel _dataModel;
    private ShowAction _currAction;
    private ShowAction _nextAction;

    public StageActionRunner(StageModel dataModel)
    {
        _dataModel = dataModel;
        double now = SimManager.Instance.SimTime, day = Math.Floor(now / ShowAction.SecondsPerDay);
        int index = (int)((now - day * ShowAction.SecondsPerDay) / ShowAction.Duration);
        _currAction = FindUnpaid(index, day) ?? Create(index, day);
        _nextAction = CreateNext();
        var shown = _nextAction.CurrPhase == ShowPhase.BeforeLifeCycleStart ? _currAction : _nextAction;
        App.Instance.ShowScheduleManager.AddUIBroadcastData(new(StageId, shown == _nextAction, shown.MusicianIdList));
        UpdateModel();
        ResetBubbles();
    }

    public int StageId => _dataModel.Id;
    public bool HasShowPlaying => !_currAction.IsShowSkip && _currAction.CurrPhase == ShowPhase.Running;

    /// <summary>Null when nobody plays.</summary>
    public List<int>? CurrentActionMusician => _currAction.HasMusicians ? _currAction.MusicianIdList : null;
    public int CurrentActionAudienceNumber => _currAction.HasMusicians ? _currAction.JoinedAudienceNumber : 0;

    public void RunSchedule()
    {
        _currAction.UpdatePhase();
        _nextAction.UpdatePhase();
        if (_currAction.CurrPhase == ShowPhase.Closed)
            GoOn();
        UpdateModel();
    }

    /// <summary>Goes to the show that is being prepared. If there is none, it comes too late.</summary>
    public void ConfirmAudienceNumber(int audienceNumber)
    {
        if (_nextAction.CurrPhase == ShowPhase.Preparing)
            _nextAction.SetAudienceNumber(audienceNumber);
        else if (_currAction.CurrPhase == ShowPhase.Preparing)
            _currAction.SetAudienceNumber(audienceNumber);
    }

    private void GoOn()
    {
        if (_currAction.ActionIndex == StageModel.ShowsPerDay - 1)
            App.Instance.MusicianManager.ResetMusicianShowTimes();
        ResetBubbles();
        _currAction = _nextAction;
        _nextAction = CreateNext();
    }

    /// <summary>The game may have been left in the very moment between the end of a show and its pay.</summary>
    private ShowAction? FindUnpaid(int index, double day)
    {
        (index, day) = index > 0 ? (index - 1, day) : (StageModel.ShowsPerDay - 1, day - 1);
        return App.Instance.StageManager.TryGetShowActionRecord(StageId, index, out _) ? Create(index, day) : null;
    }

    private ShowAction CreateNext() => _currAction.ActionIndex + 1 < StageModel.ShowsPerDay
        ? Create(_currAction.ActionIndex + 1, _currAction.Day)
        : Create(0, _currAction.Day + 1);

    private ShowAction Create(int index, double day) =>
        new(_dataModel, index, day, App.Instance.StageManager.TryGetShowActionRecord(StageId, index, out var saved) ? saved : null);

    private void UpdateModel()
    {
        _dataModel.UpdateScheduleIndex(_currAction.ActionIndex);
        _dataModel.UpdateShowProgress(_currAction.ShowProgress);
        _dataModel.UpdateShowLiving(!_currAction.IsShowSkip);
    }

    private void ResetBubbles() => MessageSystem.Send(new ResetguideDrawingBubbleState(StageId));
}

namespace Festival.Game.Sim;

// Three boosts that adverts bring. The quick pass runs on play time, the others on real time.
public sealed partial class SimManager
{
    private bool _isQuickPassing;
    private bool _isAutoCollectStaring;

    /// <summary>Adverts watched for the profit boost today.</summary>
    public int BoostProfitAdCount { get; private set; }
    public bool IsBoostProfitGetRewardToday { get; set; }

    public bool IsBoostProfit => GetBoostProfitTimeCd() > 0;

    public double GetBoostProfitTimeCd() => SavedMoment.Until(ref TargetLevelRecordState.BoostProfitEndTime, AdParamConfig.Instance.BoostProfitMaxTime);

    public void AddBoostProfitTime()
    {
        using var save = new RecordTransaction(ETransactionName.AddBoostProfitTime);
        double left = Math.Min(GetBoostProfitTimeCd() + AdParamConfig.Instance.BoostProfitAddTime, AdParamConfig.Instance.BoostProfitMaxTime);
        TargetLevelRecordState.BoostProfitEndTime = AppTimeUtil.GetNow() + left;
        AddBoostProfitAdCount();
    }

    public void AddBoostProfitAdCount() => BoostProfitAdCount = Math.Min(BoostProfitAdCount + 1, AdParamConfig.Instance.BoostProfitRewardAdTotalCount);

    public void ResetIsBoostProfitGetRewardToday() => (IsBoostProfitGetRewardToday, BoostProfitAdCount) = (false, 0);

    public bool IsQuickPassActive() => GetQuickPassTimeLeft() > 0;

    public double GetQuickPassTimeLeft()
    {
        if (TargetLevelRecordState.QuickPassDuration > AdParamConfig.Instance.QuickPassDuration)
            ResetQuickPassEndTime();
        return TargetLevelRecordState.QuickPassDuration;
    }

    /// <summary>Fills the quick pass up; it never adds up.</summary>
    public void ResetQuickPassEndTime()
    {
        using var save = new RecordTransaction(ETransactionName.ResetQuickPassTime);
        TargetLevelRecordState.QuickPassDuration = AdParamConfig.Instance.QuickPassDuration;
    }

    public bool IsAutoCollectStarActive() => GetAutoCollectStarTimeLeft() > 0;

    public double GetAutoCollectStarTimeLeft() =>
        SavedMoment.Until(ref TargetLevelRecordState.AutoCollectStarEndTime, AdParamConfig.Instance.AutoCollectStarDuration);

    public void ResetAutoCollectStarEndTime()
    {
        using var save = new RecordTransaction(ETransactionName.ResetAutoCollectStarEndTime);
        TargetLevelRecordState.AutoCollectStarEndTime = AppTimeUtil.GetNow() + AdParamConfig.Instance.AutoCollectStarDuration;
    }

    private void Update_Boosts(bool isFirstFrameAppBack)
    {
        // The first frame after a return is as long as the absence.
        if (TargetLevelRecordState.QuickPassDuration > 0 && !isFirstFrameAppBack)
            TargetLevelRecordState.QuickPassDuration = Math.Max(0, TargetLevelRecordState.QuickPassDuration - Time.UnscaledDelta);
        if (_isQuickPassing != IsQuickPassActive())
            MessageSystem.Send(new QuickPassSwitchEvent(_isQuickPassing = !_isQuickPassing));
        if (_isAutoCollectStaring != IsAutoCollectStarActive())
            MessageSystem.Send(new AutoCollectStarSwitchEvent(_isAutoCollectStaring = !_isAutoCollectStaring));
    }
}

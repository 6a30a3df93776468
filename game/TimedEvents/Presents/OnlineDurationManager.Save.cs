namespace Festival.Game.TimedEvents;

public sealed partial class OnlineDurationManager
{
    public void Load(GameRecord record)
    {
        _isUnlocked = record.HasOnlineDurationSystemUnlock;
        _onlineToday = record.onlineDurationToday;
        (AdRewardNumberProgressToday, PaidRewardNumberProgress) = (record.adRewardNumberProgressToday, record.paidRewardNumberProgress);
        IsFirstAdRewardSkiped = record.isFirstAdRewardSkiped;
        Fill(_freeStates, record.freeRewardStates);
        Fill(_advertStates, record.adRewardStates);
        _lastOnline = SavedMoment.Read(record.lastOnlineDateTime);
        (_pigEnd, _nextPig) = (SavedMoment.Read(record.currentPaidRewardEndDateTime), SavedMoment.Read(record.nextPaidRewardStartDateTime));
        (_dayCount, _isRewardedToday) = (record.dayCountFromUnlocked, record.isRewardedToday);
        _hasPoppedUp = record.unlockPopUpPage;
        IsFirstPaidRewardEffectHide = record.isFirstPaidRewardEffectHide;
    }

    public void GiveBack(GameRecord record, LostTime lost)
    {
        long end = SavedMoment.Read(lost.Before.currentPaidRewardEndDateTime);
        if (end == 0 || lost.Move(end) < AppTimeUtil.GetNowSecond())
            return;
        if (record.currentPaidRewardEndDateTime != lost.Before.currentPaidRewardEndDateTime)
            record.paidRewardNumberProgress = lost.Before.paidRewardNumberProgress;
        (record.currentPaidRewardEndDateTime, record.nextPaidRewardStartDateTime) = (SavedMoment.Write(lost.Move(end)), "");
    }

    public void Save(GameRecord record)
    {
        record.HasOnlineDurationSystemUnlock = _isUnlocked;
        record.onlineDurationToday = _onlineToday;
        (record.adRewardNumberProgressToday, record.paidRewardNumberProgress) = (AdRewardNumberProgressToday, PaidRewardNumberProgress);
        record.isFirstAdRewardSkiped = record.IapFirstBuy = IsFirstAdRewardSkiped;
        record.freeRewardStates = StatesOf(_freeStates);
        record.adRewardStates = StatesOf(_advertStates);
        record.lastOnlineDateTime = SavedMoment.Write(_lastOnline);
        (record.currentPaidRewardEndDateTime, record.nextPaidRewardStartDateTime) = (SavedMoment.Write(_pigEnd), SavedMoment.Write(_nextPig));
        (record.dayCountFromUnlocked, record.isRewardedToday) = (_dayCount, _isRewardedToday);
        record.unlockPopUpPage = _hasPoppedUp;
        record.isFirstPaidRewardEffectHide = IsFirstPaidRewardEffectHide;
    }

    private static void Fill(Dictionary<int, int> states, List<OnlineDurationRewardStateInfo> saved)
    {
        states.Clear();
        foreach (var row in saved)
            if (row.state != 0)
                states[row.id] = row.state;
    }

    private static List<OnlineDurationRewardStateInfo> StatesOf(Dictionary<int, int> states) =>
        [.. states.Select(static row => new OnlineDurationRewardStateInfo { id = row.Key, state = row.Value })];
}

namespace Festival.Game.Progression;

/// <summary>A quest of adverts.</summary>
public sealed class AdsQuestModel : QuestModel
{
    private readonly QuestRecord _record;

    internal AdsQuestModel(AdsQuestInfo row, QuestRecord record)
    {
        (Info, _record) = (row, record);
        TargetNumber = row.WatchAdsTimesNeed;
        CurrentNumber = Math.Min(Watched, TargetNumber);
    }

    public AdsQuestInfo Info { get; }
    public bool IsComplete => CurrentNumber >= TargetNumber;
    public CommonRewardData Reward => Info.Reward.ToCommon();

    public string GetQuestDescStr() => UiUtility.GetText(Info.DescIDT, TargetNumber);

    internal void CountAdvert()
    {
        _record.IntParametersProgress = [Watched + 1];
        CurrentNumber = Math.Min(Watched, TargetNumber);
        RecordManager.SaveSoon();
        MessageSystem.Send(new QuestProgressUpdateEvent());
    }

    private int Watched => _record.IntParametersProgress is [var count, ..] ? count : 0;
}

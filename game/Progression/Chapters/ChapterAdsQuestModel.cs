namespace Festival.Game.Progression;

/// <summary>The open map's quest of adverts.</summary>
public sealed class ChapterAdsQuestModel : QuestModel
{
    private readonly ChapterQuestRecord _record;

    internal ChapterAdsQuestModel(ChapterTaskAdsInfoList row, ChapterQuestRecord record)
    {
        (Info, _record) = (row, record);
        TargetNumber = row.WatchAdsTimesNeed;
        CurrentNumber = Watched;
    }

    public ChapterTaskAdsInfoList Info { get; }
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

using Festival.Game.DataTables;

namespace Festival.Content;

/// <summary>What a good day at the festival looks like. Six of them are within everybody's reach.</summary>
internal sealed class DailyTaskRows : TableRows
{
    protected override void Fill()
    {
        Task(1, ChapterDailyTaskPurpose.LoginGame, [1], CommonRewardType.Diamond, 4);
        Task(2, ChapterDailyTaskPurpose.UpgradeFacility, [12], CommonRewardType.Gold, 15);
        Task(3, ChapterDailyTaskPurpose.MusicianLevelUp, [5], CommonRewardType.Diamond, 4);
        Task(4, ChapterDailyTaskPurpose.OrderFinishedCount, [5], CommonRewardType.Gold, 15);
        Task(5, ChapterDailyTaskPurpose.OpenGachaBox, [1], CommonRewardType.Diamond, 4);
        Task(6, ChapterDailyTaskPurpose.MainQuestFinishCount, [2], CommonRewardType.Diamond, 5);
        Task(7, ChapterDailyTaskPurpose.OnlineTimeCount, [1800], CommonRewardType.Diamond, 5);
        Task(8, ChapterDailyTaskPurpose.WatchAds, [3], CommonRewardType.Diamond, 4);
        Task(9, ChapterDailyTaskPurpose.CostDiamonds, [30], CommonRewardType.GachaKeyB, 1, score: 100);
        Task(11, ChapterDailyTaskPurpose.FinishWorldTour, [3], CommonRewardType.Gold, 20, score: 180);
        Task(12, ChapterDailyTaskPurpose.GainMusician, [1, 1], CommonRewardType.Diamond, 5);
    }

    private void Task(int id, ChapterDailyTaskPurpose purpose, List<int> numbers, CommonRewardType reward, int value, int score = 1) => Add(Tables.TbChapterDailyTask, new()
    {
        Id = id,
        TaskPurpose = purpose,
        IntParameterList = numbers,
        RewardType = reward,
        RewardValue = value,
        MapId = 1,
        MapLevel = score,
        DescIdt = TaskTexts.For($"{purpose}", numbers, isChallenge: false),
        AdRewardType = ChapterTaskQuestExtraRewardType.Cash,
        AdCashModifier = Rewards.SecondHelping,
    });
}

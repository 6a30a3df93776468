using Festival.Game.DataTables;
using Festival.Game.Presentation;

namespace Festival.Content;

/// <summary>When Juniper speaks up. What she says and shows stands in the tutorial's own steps, under the same numbers.</summary>
internal sealed class GuideRows : TableRows
{
    protected override void Fill()
    {
        Guide(1, "First festival", null, new GuideTrigger_Login());
        Guide(4, "Musicians", UIPageId.MainPage, Level(13));
        Guide(5, "First level-up", UIPageId.MusicianInfoPage, new GuideTriggerr_OpenPage { TargetPage = UIPageId.MusicianInfoPage });
        Guide(6, "First encore", UIPageId.MainPage, new GuideTriggerr_ReliveOrderSystemUnlock(), Level(10));
        // It leads on to the first lesson, which is paid with what the first encore brings.
        Tables.TbGuideData[4].UnlockConditions.Add(new UnlockCondition_Tutorial { TutorialId = 6 });
        ShortGuide(7, "First star", UIPageId.MainPage, 62, new GuideTrigger_SimLevelScore { SimLevelId = 1, SimLevelScore = 62 });
        ShortGuide(8, "First show ticket", UIPageId.MainPage, 88, Level(88));
        ShortGuide(10, "First bag of stickers", UIPageId.MusicCollectionGachaPage, 75, new GuideTriggerr_OpenPage { TargetPage = UIPageId.MusicCollectionGachaPage });
        Guide(9, "World tour", UIPageId.WorldTourPage, new GuideTriggerr_OpenPage { TargetPage = UIPageId.WorldTourPage });
        Guide(18, "Road to the bay", UIPageId.MainPage, new GuideTrigger_SimLevelScore { SimLevelId = 1, SimLevelScore = MapRows.ScoreForTheBay });
        // While this one is open the player draws for free. Waiting for its page, it would keep all other guides waiting too.
        Guide(25, "First draw", UIPageId.GachaPage, new GuideTriggerr_OpenPage { TargetPage = UIPageId.GachaPage });
    }

    private void Guide(int id, string name, UIPageId? page, params GuideTrigger[] triggers) => Add(Tables.TbGuideData, new()
    {
        Id = id,
        DebugName = name,
        TargetPage = page,
        Sort = id,
        Triggers = [.. triggers],
        UnlockConditions = id == 1 ? [] : [new UnlockCondition_Tutorial { TutorialId = 1 }],
    });

    /// <param name="level">Its feature opens there. An older save that is further needs no guide.</param>
    private void ShortGuide(int id, string name, UIPageId page, int level, GuideTrigger trigger)
    {
        Guide(id, name, page, trigger);
        Tables.TbGuideData[id].UnlockConditions.Add(new UnlockCondition_PlayerLevel { Level = level });
    }

    private static GuideTrigger Level(int level) => new GuideTriggerr_PlayerLevel { PlayerLevel = level };
}

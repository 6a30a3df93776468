using Festival.Game.DataTables;
using Festival.Game.Presentation;

namespace Festival.Content;

/// <summary>Pages that open by themselves on the main screen. The smallest number goes first.</summary>
internal sealed class PopupRows : TableRows
{
    protected override void Fill()
    {
        Add(Tables.TbFullScreenPopup, new()
        {
            Id = 1,
            TargetPage = UIPageId.OfflineEarningsPage,
            Sort = 1,
            Triggers = [new FullScreenPopupTrigger_Login(), new FullScreenPopupTrigger_SwitchGameToForeground()],
            UnlockConditions = [new UnlockCondition_Tutorial { TutorialId = 1 }, new UnlockCondition_OfflineMinute { Value = 5 }],
        });
        Add(Tables.TbFullScreenPopup, new()
        {
            Id = 2,
            TargetPage = UIPageId.RankPage,
            Sort = 20,
            Triggers = [new FullScreenPopupTrigger_Login()],
            UnlockConditions = [new UnlockCondition_RankRewardReach()],
            CdList = [new FullScreenPopupCd_DailyPopupCount { Value = 1 }],
        });
    }
}

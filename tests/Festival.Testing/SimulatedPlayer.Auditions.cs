using Festival.Game;
using Festival.Game.DataTables;
using Festival.Game.Gacha;
using Festival.Game.MainScreen;
using Festival.Game.Presentation;
using Festival.Game.Progression;

namespace Festival.Testing;

// A programme of 24 hours needs more than the four musicians of the first day.
public sealed partial class SimulatedPlayer
{
    /// <summary>Who has stepped forward, with the minute.</summary>
    public List<string> Auditions { get; } = [];

    private static GachaPoolModel Hat => App.Instance.GachaManager.GetAdGachaBox;

    /// <summary>Diamonds are spent on musicians only while a quest asks for them.</summary>
    private static bool IsAuditionWorthIt => App.Instance.GachaManager.IsBaseFunctionValid && (Hat.IsFree || Hat.HaveDedicatedCurrency
        || Chapters.GetDisplayBranchQuest().Exists(static quest => quest is { Purpose: ChapterTaskPurpose.GainMusicianTotal, CurrPhase: ChapterQuestPhase.InProgress })
        && Hat.GetCurrentDrawPrice().Entries.TrueForAll(static price => GameCurrencyUtility.Check(price)));

    private void HoldAuditions()
    {
        if (!IsAuditionWorthIt || !SingerUIUtility.IsStayInMainPage)
            return;
        var pages = App.Instance.UIManager;
        game.Tap(pages.GetPage(UIPageId.MainPage)!.Object.GetComponentsInChildren<GachaEntryUI>()[0].BtnEntry.Bounds.Center);
        game.Run(2);
        bool isDrawing = _guided.FollowGuide() > 0;
        while (isDrawing || IsAuditionWorthIt)
        {
            if (!isDrawing)
                game.Tap(Hat.IsFree ? "GachaPage/btnFree" : "GachaPage/btnCurrencyPurchase");
            if (!game.RunUntil(() => pages.IsPageOpen(UIPageId.GachaBoxOpenPage), 15))
                throw new InvalidOperationException("Nobody has stepped forward.");
            game.Run(4);
            Auditions.Add($"{Now}: {((GachaBoxOpenPage)pages.GetPage(UIPageId.GachaBoxOpenPage)!).textName.Value}");
            game.Tap("GachaBoxOpenPage/btnConfirm");
            isDrawing = false;
            game.Run(2);
        }
        game.Tap("GachaPage/btnClose");
        game.Run(1);
        if (pages.IsPageOpen(UIPageId.MessageDialogPage))
            game.Tap("MessageDialogPage/ConfirmButton");
        game.Run(1);
    }
}

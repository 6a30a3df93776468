using ImGuiNET;

namespace Festival.Game.TalentShow;

/// <summary>The Wobbly Stage: seasons of four stages each, played with the player's own musicians; its tickets, chart, stall and tasks.</summary>
public sealed partial class TheVocalManager : IRecorderHandler, IFeature
{
    private SecondTicker _ticker;

    public bool IsBaseFunctionValid { get; private set; }

    public bool MainPageEntryAttentionEnable => IsShopHaveRedPoint || CanTakeRankReward;

    private static TheVocalSystemConfig Config => TheVocalSystemConfig.Instance;
    private static Tables Tables => TableManager.Tables;
    private static AccountManager Account => App.Instance.AccountManager;

    private static bool IsMeetUnlockCondition => UnlockConditionUtility.IsReached(Config.UnlockPlayerLevel, Config.UnlockChapterTaskMapId, Config.UnlockChapterId);

    public void Init()
    {
        if (IsBaseFunctionValid)
            OpenAll();
        else
        {
            MessageSystem.Register<GlobalPlayerLevelChangeEvent>(TryUnlock);
            MessageSystem.Register<ChapterTaskManager.StartNewChapter>(TryUnlock);
            TryUnlock(0);
        }
        GameConsole.AddDebug("歌手养成", DrawDebug);
    }

    public void Update()
    {
        if (!_ticker.Step(Time.Delta) || !IsBaseFunctionValid)
            return;
        UpdateThemePart();
        UpdateShopGroupPart();
        UpdateRankPart();
        UpdateShowTicketPart();
    }

    public void ResetOnDayPass()
    {
        if (IsBaseFunctionValid)
            ResetDailyTaskOnDayPass();
    }

    public void Enter() => EnterTheVocalPage(needAnim: true);

    public void EnterTheVocalPage(bool needAnim)
    {
        if (IsBaseFunctionValid)
            App.Instance.UIManager.OpenPage(UIPageId.TheVocalPage, needAnim);
        else
            GameMessageManager.ShowLocked(Config.UnlockPlayerLevel);
    }

    private void TryUnlock<T>(T e)
    {
        if (IsBaseFunctionValid || !IsMeetUnlockCondition)
            return;
        using var save = new RecordTransaction(ETransactionName.TheVocalTaskStart);
        IsBaseFunctionValid = true;
        Account.AddShowTicket((int)Math.Max(0, Config.ShowTiscketFreeNum - Account.GetShowTicket));
        OpenAll();
    }

    private void OpenAll()
    {
        BuildUpTaskModels();
        BuildUpShopItemModels();
        // A season that ended meanwhile leaves the player his place on its chart.
        BuildUpRankModels();
        BuildUpThemeData();
        CalculateOfflineShowTicketAddition();
    }

    private void DrawDebug()
    {
        if (!IsBaseFunctionValid)
        {
            ImGui.Text("功能还未开启");
            return;
        }
        if (ImGui.Button("下一个主题"))
            StartNextTheme();
        if (ImGui.Button("增加10张演出票"))
            Account.AddShowTicket(10);
        if (ImGui.Button("增加100磁带"))
            Account.AddTape(100);
    }
}

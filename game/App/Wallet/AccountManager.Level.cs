namespace Festival.Game;

public readonly record struct GlobalPlayerLevelChangeEvent;

// The player's level is the sum of the scores of all open maps; most features open by it.
public sealed partial class AccountManager
{
    public int GlobalPlayerLevel { get; set; }

    public void InitGlobalPlayerLevel()
    {
        GlobalPlayerLevel = EvaluateGlobalPlayerLevel();
        MessageSystem.Register<GameLevelManager.GameLevelMapUnlockEvent>(OnSimLevelUnlock);
        MessageSystem.Register<SimLevelScoreChangeEvent>(OnSimLevelScoreChange);
    }

    public int EvaluateGlobalPlayerLevel()
    {
        int level = 0;
        foreach (var map in SimConfig.Instance.SimLevelConfigs)
            if (App.Instance.GameLevelManager.IsUnlockMap(map.Id))
                level += App.Instance.SimManager.GetTargetSimLevelScore(map.Id);
        return level;
    }

    public void ChangeGlobalPlayerLevel(int levelDelta)
    {
        if (levelDelta == 0)
            return;
        GlobalPlayerLevel += levelDelta;
        AnalyticsManager.OnPlayerLevelReach();
        MessageSystem.Send(new GlobalPlayerLevelChangeEvent());
    }

    private void OnSimLevelUnlock(GameLevelManager.GameLevelMapUnlockEvent e) => GlobalPlayerLevel = EvaluateGlobalPlayerLevel();

    private void OnSimLevelScoreChange(SimLevelScoreChangeEvent e) => ChangeGlobalPlayerLevel(e.ScoreDelta);
}

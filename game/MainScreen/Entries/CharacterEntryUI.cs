namespace Festival.Game.MainScreen;

/// <summary>To the musicians.</summary>
public sealed class CharacterEntryUI : MajorFunctionEntryUI
{
    /// <summary>The musicians' pages are still being built, also for players who have reached their level.</summary>
    protected override bool IsUnlocked => false;
    protected override bool IsShownWhenLocked => MusicianSystemConfig.Instance.ShowUIEntryWhenLocked;
    protected override bool HasHintDot => App.Instance.MusicianManager.MainPageEntryAttentionEnable;

    public override void Init()
    {
        base.Init();
        RefreshOn<MusicianSystemUnlockEventData>();
        RefreshOn<MusicianUIAttentionMarkEventData>();
    }

    protected override void Enter() => App.Instance.MusicianManager.EnterMusicianInfoFunction();
}

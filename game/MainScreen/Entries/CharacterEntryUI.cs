namespace Festival.Game.MainScreen;

/// <summary>To the musicians.</summary>
public sealed class CharacterEntryUI : MajorFunctionEntryUI
{
    private const int LockedMessageId = 802;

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

    protected override void Enter()
    {
        var config = MusicianSystemConfig.Instance;
        if (App.Instance.MusicianManager.IsBaseFunctionValid)
            GameMessageManager.ShowComingSoon();
        else
            GameMessageManager.AddHintToast(new(Description: UiUtility.GetText(config.IDT_UIEntryLocked, config.UnlockPlayerLevel), MessageId: LockedMessageId));
    }
}

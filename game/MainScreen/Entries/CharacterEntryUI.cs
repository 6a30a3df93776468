namespace Festival.Game.MainScreen;

/// <summary>To the musicians.</summary>
public sealed class CharacterEntryUI : MajorFunctionEntryUI
{
    private const int LockedMessageId = 802;

    protected override bool IsUnlocked => App.Instance.MusicianManager.IsBaseFunctionValid;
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
        if (IsUnlocked)
            GameMessageManager.ShowComingSoon();
        else
            GameMessageManager.AddHintToast(new(Description: UiUtility.GetText(config.IDT_UIEntryLocked, config.UnlockPlayerLevel), MessageId: LockedMessageId));
    }
}

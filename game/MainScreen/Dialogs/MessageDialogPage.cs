namespace Festival.Game.MainScreen;

/// <summary>Asks the player something, or tells him what he has to know.</summary>
public sealed class MessageDialogPage : DataPage<MessageDialogPage, MessageDialogPage.Info>
{
    public sealed record Info
    {
        public string Title { get; init; } = "";
        public string Content { get; init; } = "";

        /// <summary>Instead of the usual caption of the button.</summary>
        public string? ConfirmText { get; init; }
        public string? CancelText { get; init; }
        public bool IsShowCancel { get; init; }

        /// <summary>A tap beside the dialog cancels it.</summary>
        public bool IsClickMaskClose { get; init; }

        /// <summary>Both answers change something: the back key puts the question away instead of cancelling.</summary>
        public bool IsChoice { get; init; }
        public Action? OnConfirm { get; init; }
        public Action? OnCancel { get; init; }

        /// <summary>After either, and when another message takes its place.</summary>
        public Action? OnClose { get; init; }
    }

    public Text TitleText = null!;
    public Text ContentText = null!;
    public Button ConfirmButton = null!;
    public Button CancelButton = null!;
    public Button MaskExitBtn = null!;
    public Text ConfirmText = null!;
    public Text CancelText = null!;

    private Info? _info;

    protected override void OnOpenBefore()
    {
        var (replaced, info) = (_info, Data);
        _info = info;
        replaced?.OnClose?.Invoke();
        var config = GameMessageConfig.Instance;
        TitleText.Value = info.Title;
        ContentText.Value = info.Content;
        ConfirmText.Value = string.IsNullOrEmpty(info.ConfirmText) ? UiUtility.GetText(config.MessageDialogPage_ConfirmIdt) : info.ConfirmText;
        CancelText.Value = string.IsNullOrEmpty(info.CancelText) ? UiUtility.GetText(config.MessageDialogPage_CancelIdt) : info.CancelText;
        CancelButton.SetActive(info.IsShowCancel);
        MaskExitBtn.Interactable = info.IsClickMaskClose;
    }

    protected override void Awake()
    {
        ConfirmButton.Clicked += OnConfirmClick;
        CancelButton.Clicked += OnCancelClick;
        MaskExitBtn.Clicked += OnCancelClick;
    }

    protected override void OnCloseBefore()
    {
        AudioManager.PlaySound(AudioClipName.CloseUI);
        var closed = _info;
        _info = null;
        closed?.OnClose?.Invoke();
    }

    protected override bool OnMobileNativeBackEvent()
    {
        Answer(_info is { IsChoice: true } ? null : _info?.OnCancel);
        return false;
    }

    private void OnConfirmClick() => Answer(_info?.OnConfirm);
    private void OnCancelClick() => Answer(_info?.OnCancel);

    private void Answer(Action? callback)
    {
        var answered = _info;
        callback?.Invoke();
        // The answer may have brought up the next question, or the same one again.
        if (ReferenceEquals(_info, answered))
            Close();
    }
}

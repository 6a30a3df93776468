namespace Festival.Game.MainScreen;

/// <summary>One line in the middle of the screen: why something does not work, or what has just worked.</summary>
public sealed class HintToast : GameMessageUi
{
    /// <param name="IconPath">The picture beside the text, if any.</param>
    /// <param name="DescriptionIdt">The text's key.</param>
    /// <param name="Description">The text itself, where there is no key.</param>
    /// <param name="MessageId">While one message shows or waits, others with its number are dropped.</param>
    public readonly record struct Info(string? IconPath = null, string? DescriptionIdt = null, string? Description = null, int? MessageId = null);

    public Image PropertyIcon = null!;
    public Text DescriptionText = null!;

    private Info? _info;

    public int? CurrentMessageId => _info?.MessageId;

    public void Show(Info info)
    {
        _info = info;
        PlayEnterAnimation();
    }

    protected override void Awake()
    {
        base.Awake();
        GameMessageManager.HintToast = this;
    }

    protected override float GetMessageExistTime() => GameMessageConfig.Instance.HintToast_MessageExistTime;

    protected override void Refresh()
    {
        if (_info is not { } info)
            return;
        PropertyIcon.SetActive(!string.IsNullOrEmpty(info.IconPath));
        PropertyIcon.Source = info.IconPath;
        DescriptionText.Value = TextOf(info.DescriptionIdt, info.Description);
    }
}

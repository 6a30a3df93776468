namespace Festival.Game.MainScreen;

/// <summary>The languages that the game speaks; one is chosen when the player confirms it.</summary>
public sealed class LanguagePage : UIPage
{
    public Button bgCloseBtn = null!;
    public Button btnOk = null!;

    /// <summary>In the order of <see cref="LocalizationConfig.EnableLanguages"/>.</summary>
    public List<Toggle> languageBtns = null!;

    private string _selected = "";

    private static List<string> Languages => LocalizationConfig.Instance.EnableLanguages;

    protected override void Awake()
    {
        CloseBy(bgCloseBtn);
        btnOk.OnTap(OnOkClick);
        for (int i = 0; i < languageBtns.Count; i++)
        {
            int index = i;
            languageBtns[i].Changed += _ => OnLanguageClick(index);
        }
    }

    protected override void OnOpenBefore() => Select(LocalizationHelper.CurrentLanguage);

    private void OnLanguageClick(int index)
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        Select(Languages[index]);
    }

    private void OnOkClick()
    {
        LocalizationHelper.CurrentLanguage = _selected;
        Close();
    }

    protected override void OnCloseClick()
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        base.OnCloseClick();
    }

    private void Select(string language)
    {
        _selected = language;
        for (int i = 0; i < languageBtns.Count; i++)
            languageBtns[i].SetIsOnQuietly(Languages[i] == language);
    }
}

namespace Festival.Game.MainScreen;

/// <summary>Explains a feature in a few lines. Open it, then say which.</summary>
public sealed class TipsInfoPage : UIPage
{
    public Button btnClose = null!;

    /// <summary>As many as there is room for.</summary>
    public List<Text> Lines = [];
    public List<SceneObject> Separators = [];

    private IReadOnlyList<string> _idts = [];

    protected override void Awake() => btnClose.Clicked += OnCloseClick;
    protected override void OnEnable() => MessageSystem.Register<CurrentLanguageChangedEvent>(OnLanguageChanged);
    protected override void OnDisable() => MessageSystem.UnRegister<CurrentLanguageChangedEvent>(OnLanguageChanged);

    public void SetIdts(IReadOnlyList<string> idts)
    {
        _idts = idts;
        for (int i = 0; i < Lines.Count; i++)
        {
            Lines[i].SetActive(i < idts.Count);
            Lines[i].Value = i < idts.Count ? UiUtility.GetText(idts[i]) : "";
        }
        for (int i = 0; i < Separators.Count; i++)
            Separators[i].SetActive(i < idts.Count - 1);
    }

    private void OnLanguageChanged(CurrentLanguageChangedEvent e) => SetIdts(_idts);
}

namespace Festival.Game.MainScreen;

/// <summary>Takes a new name for the player: the first one for nothing.</summary>
public sealed class ChangeNamePop : UIPage
{
    private const int ShortestName = 3;

    public Button btnClose = null!;
    public Button btnBgClose = null!;

    /// <summary>Costs diamonds.</summary>
    public Button btnOk = null!;
    public Button btnFree = null!;
    public TextInput inputField = null!;
    public Text textDiamond = null!;

    private static SimManager Sim => App.Instance.SimManager;

    protected override void Awake()
    {
        btnClose.Clicked += OnCloseClick;
        btnBgClose.Clicked += OnCloseClick;
        btnOk.Clicked += OnRenameClick;
        btnFree.Clicked += OnRenameClick;
        inputField.Changed += _ => RefreshButtons();
    }

    protected override void OnOpenBefore()
    {
        bool isFree = Sim.IsCanFreeChangeName();
        btnFree.SetActive(isFree);
        btnOk.SetActive(!isFree);
        textDiamond.Value = SimConfig.Instance.changeNameCostNum.ToString();
        inputField.Value = "";
        RefreshButtons();
    }

    private void RefreshButtons()
    {
        bool isValid = inputField.Value.Trim().Length >= ShortestName;
        SingerUIUtility.ChangeButtonInteractable(btnFree, isValid);
        SingerUIUtility.ChangeButtonInteractable(btnOk, isValid && Sim.IsChangeCostEnough());
    }

    private void OnRenameClick()
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        Sim.ChangePlayerName(inputField.Value, isCountNum: true);
        OnCloseClick();
    }
}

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

    private bool CanRename => inputField.Value.Trim().Length >= ShortestName && (Sim.IsCanFreeChangeName() || Sim.IsChangeCostEnough());

    protected override void Awake()
    {
        CloseBy(btnClose, btnBgClose);
        btnOk.Clicked += OnRenameClick;
        btnFree.Clicked += OnRenameClick;
        inputField.Changed += _ => RefreshButtons();
        inputField.Entered += OnEntered;
    }

    protected override void OnOpenBefore()
    {
        bool isFree = Sim.IsCanFreeChangeName();
        btnFree.SetActive(isFree);
        btnOk.SetActive(!isFree);
        textDiamond.Value = FormatUtility.FormatMoney(SimConfig.Instance.changeNameCostNum);
        inputField.Value = "";
        inputField.Focus();
        RefreshButtons();
    }

    /// <summary>It leaves the text field, and nothing typed is lost.</summary>
    protected override bool OnMobileNativeBackEvent() => false;

    private void RefreshButtons()
    {
        SingerUIUtility.ChangeButtonInteractable(btnFree, CanRename);
        SingerUIUtility.ChangeButtonInteractable(btnOk, CanRename);
    }

    private void OnEntered()
    {
        if (CanRename)
            OnRenameClick();
        else
            inputField.Focus();
    }

    private void OnRenameClick()
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        Sim.ChangePlayerName(inputField.Value, isCountNum: true);
        OnCloseClick();
    }
}

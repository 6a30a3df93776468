namespace Festival.Game.MainScreen;

/// <summary>Takes a gift code.</summary>
public sealed class CDKeyPage : UIPage
{
    public TextInput InputCDKey = null!;
    public Button BtnClose = null!;
    public Button BtnBgClose = null!;
    public Button BtnConfirm = null!;

    protected override void Awake()
    {
        BtnClose.Clicked += Close;
        BtnBgClose.Clicked += Close;
        BtnConfirm.Clicked += OnConfirmClick;
        InputCDKey.Changed += _ => RefreshButton();
        InputCDKey.Entered += OnConfirmClick;
    }

    protected override void OnOpenBefore()
    {
        InputCDKey.Value = "";
        RefreshButton();
    }

    private void RefreshButton() => SingerUIUtility.ChangeButtonInteractable(BtnConfirm, InputCDKey.Value != "");

    private void OnConfirmClick()
    {
        if (InputCDKey.Value != "")
            App.Instance.IAPManager.UseCdKey(InputCDKey.Value, callback: null);
    }
}

namespace Festival.Game.MainScreen;

/// <summary>What the short messages say and how long they stay.</summary>
public sealed class GameMessageConfig : GameConfig<GameMessageConfig>
{
    public float BulletBar_MessageExistTime = 2;
    public string BulletBar_TipIdt = "Property_Tip";
    public AssetPathRef BulletBar_TipPropertyIcon = new("cash");
    public AssetPathRef BulletBar_StagePropertyIcon = new("cash");

    public float HintToast_MessageExistTime = 1;
    public string HintToast_AdNotLoadIdt = "Ui_HintToast_AdNotLoad";
    public string HintToast_AdCdIdt = "Ui_HintToast_AdCd";
    public string HintToast_DiamondNotEnoughIdt = "Ui_HintToast_DiamondNotEnough";
    public string HintToast_MaxLevelIdt = "Ui_HintToast_MaxLevel";
    public string HintToast_DevZoneBuildAccelerateIdt = "DevZoneBuildPage_HintToast_Accelerate";
    public string HintToast_ComingSoonIdt = "MainPage_HintToast_ComingSoon";

    public float AccomplishedToast_ExistTime = 1;

    public string MessageDialogPage_CancelIdt = "Ui_MessageDialog_Cancel";
    public string MessageDialogPage_ConfirmIdt = "Ui_MessageDialog_Confirm";
}

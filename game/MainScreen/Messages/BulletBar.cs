namespace Festival.Game.MainScreen;

/// <summary>A line on the main screen about money that has just come in: tips, or what a show has earned.</summary>
public sealed class BulletBar : GameMessageUi
{
    public SceneObject Tip_MainUi = null!;
    public Text Tip_DescriptionText = null!;
    public Image Tip_PropertyIcon = null!;
    public Text Tip_PropertyValueText = null!;

    public SceneObject Stage_MainUi = null!;
    public Text Stage_IndexText = null!;
    public Text Stage_DescriptionText = null!;
    public Image Stage_PropertyIcon = null!;
    public Text Stage_PropertyValueText = null!;

    private int _value;

    /// <summary>Null while it shows tips.</summary>
    private (int Number, string SingerNameIdt)? _stage;

    public void SetTip(int value)
    {
        (_value, _stage) = (value, null);
        PlayEnterAnimation();
    }

    public void SetStage(int stageNumber, int value, string singerNameIdt)
    {
        (_value, _stage) = (value, (stageNumber, singerNameIdt));
        PlayEnterAnimation();
    }

    protected override float GetMessageExistTime() => GameMessageConfig.Instance.BulletBar_MessageExistTime;

    protected override void Refresh()
    {
        Tip_MainUi.SetActive(_stage == null);
        Stage_MainUi.SetActive(_stage != null);
        if (_stage is { } stage)
        {
            Stage_IndexText.Value = stage.Number.ToString();
            Stage_DescriptionText.Value = UiUtility.GetText(stage.SingerNameIdt);
            Stage_PropertyIcon.Source = GameMessageConfig.Instance.BulletBar_StagePropertyIcon.Address;
            Stage_PropertyValueText.Value = FormatUtility.FormatMoney(_value);
            return;
        }
        Tip_DescriptionText.Value = UiUtility.GetText(GameMessageConfig.Instance.BulletBar_TipIdt);
        Tip_PropertyIcon.Source = GameMessageConfig.Instance.BulletBar_TipPropertyIcon.Address;
        Tip_PropertyValueText.Value = FormatUtility.FormatMoney(_value);
    }
}

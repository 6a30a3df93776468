namespace Festival.Game.WorldTour;

/// <summary>Says when the agency gets to a country.</summary>
public sealed class WorldTourBasementNode : Component
{
    public SceneObject TipsArea = null!;
    public Sequence TipsAnim = null!;
    public Text TipsText = null!;

    public void ShowTipsAnim(UIMiniArea area)
    {
        Object.Widget!.At = area.Object.Widget!.At;
        TipsText.Value = UiUtility.GetText("Tour_NextLevel_Tips", UiUtility.GetLevelLabel(area.Id));
        TipsArea.SetActive(true);
        TipsAnim.Restart();
    }

    protected override void Awake()
    {
        TipsArea.SetActive(false);
        TipsAnim.Completed += () => TipsArea.SetActive(false);
    }
}

namespace Festival.Game.Guides;

/// <summary>Darkens the screen around what a guide talks about. It takes no touches.</summary>
public sealed class Tutorial_Mask : UIPage
{
    public SceneObject MaskUi = null!;
    public TutorialMaskArea MaskAreaAsset = null!;

    /// <summary>Leaves one more thing bright.</summary>
    public void Emphasize(SceneObject target) => MaskAreaAsset.Add(target);

    protected override void OnOpenBefore() => MaskAreaAsset.Hide();
    protected override void OnCloseAfter() => MaskAreaAsset.Hide();
}

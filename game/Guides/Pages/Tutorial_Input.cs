namespace Festival.Game.Guides;

/// <summary>Takes all touches, and hands on those that a guide has asked for.</summary>
public sealed class Tutorial_Input : UIPage
{
    /// <summary>A guide points at one thing at a time.</summary>
    public TutorialButton ButtonAsset = null!;

    /// <summary>Lets taps through to a target.</summary>
    public TutorialButton AddClickArea(SceneObject target)
    {
        ButtonAsset.Show(target);
        return ButtonAsset;
    }

    // Also at the opening: the closing before may have been overtaken.
    protected override void OnOpenBefore() => ButtonAsset.Hide();
    protected override void OnCloseAfter() => ButtonAsset.Hide();
}

namespace Festival.Game.Sim;

/// <summary>Lets a building shine while the player looks at its upgrade.</summary>
public static class ModelHighlightPreview
{
    public static void Init() { }
    public static void Resets() { }
    public static void Update() { }
    public static void Show(SceneObject previewTarget, bool isHideLast) { }
    public static void HideAll() { }
}

namespace Festival.Game.MainScreen;

/// <summary>The bars that stand below each other; each shows a message of its own.</summary>
public sealed class BulletBarList : Component
{
    public List<BulletBar> BulletBars { get; private set; } = [];

    protected override void Awake() => BulletBars = [.. Object.Children.Select(child => child.GetComponent<BulletBar>()).OfType<BulletBar>()];
}

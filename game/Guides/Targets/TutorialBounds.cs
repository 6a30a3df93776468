namespace Festival.Game.Guides;

/// <summary>A place on the map that a guide can point at: a box around the object, as large as its scale.</summary>
public sealed class TutorialBounds : TutorialUiRef
{
    public Bounds GetBounds()
    {
        var (center, half) = (Object.Position, Object.LocalScale / 2);
        return new(center - half, center + half);
    }
}

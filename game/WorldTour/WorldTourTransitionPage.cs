namespace Festival.Game.WorldTour;

/// <summary>The curtain between two maps.</summary>
public sealed class WorldTourTransitionPage : UIPage
{
    /// <summary>It hides everything.</summary>
    public bool IsDown { get; private set; }

    protected override void OnOpenBefore() => IsDown = false;
    protected override void OnOpenAfter() => IsDown = true;
}

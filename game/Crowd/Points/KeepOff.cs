namespace Festival.Game.Crowd;

/// <summary>Where vehicles come and go, or something grows. People cross it only when there is no way round.</summary>
public sealed class KeepOff : Component
{
    /// <summary>To the east and to the south.</summary>
    public Vector2 BoxSize = Vector2.One;

    public void Mark(NavGrid grid)
    {
        for (float x = -BoxSize.X / 2; x < BoxSize.X / 2; x += NavGrid.CellSize)
            for (float z = -BoxSize.Y / 2; z < BoxSize.Y / 2; z += NavGrid.CellSize)
                grid.MarkCrowded(Object.Position + new Vector3(x, 0, z));
    }
}

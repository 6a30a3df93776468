namespace Festival.Game.Crowd;

/// <summary>Where vehicles come and go, or something grows. People cross it only when there is no way round.</summary>
public sealed class KeepOff : Component
{
    /// <summary>To the east and to the south.</summary>
    public Vector2 BoxSize = Vector2.One;

    /// <summary>Nobody crosses it at all, once what it belongs to is built: cars stand there.</summary>
    public bool IsClosed;

    public void Mark(NavGrid grid)
    {
        if (IsClosed && Object.GetComponentInParent<Facility>() is { Level: 0 })
            return;
        for (float x = -BoxSize.X / 2; x < BoxSize.X / 2; x += NavGrid.CellSize)
            for (float z = -BoxSize.Y / 2; z < BoxSize.Y / 2; z += NavGrid.CellSize)
            {
                var place = Object.Position + new Vector3(x, 0, z);
                if (IsClosed)
                    grid.Close(place);
                else
                    grid.MarkCrowded(place);
            }
    }
}

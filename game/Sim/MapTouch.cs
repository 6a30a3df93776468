namespace Festival.Game.Sim;

/// <summary>What a tap on the map can mean.</summary>
public interface IMapSelectable
{
    void OnSelected(bool select);
}

/// <summary>Where a tap hits the one that this object belongs to: a box standing on it, or around all that is seen below it when it has no size.</summary>
public sealed class MapPickShape : Component
{
    public Vector3 Size;

    public IMapSelectable? Owner => Object.GetComponentInParent<IMapSelectable>();

    /// <returns>A share of the line's way; null when it passes by.</returns>
    public float? Hit(Vector3 from, Vector3 to)
    {
        if (Size != Vector3.Zero)
        {
            var corner = Object.Position - (Size with { Y = 0 }) / 2;
            return new Bounds(corner, corner + Size).Hit(from, to);
        }
        float? nearest = null;
        foreach (var holder in Object.GetComponentsInChildren<IMeshHolder>())
            foreach (var mesh in holder.Meshes)
                if (mesh.Bounds.Transform(holder.Object.WorldMatrix).Hit(from, to) is { } hit && !(nearest < hit))
                    nearest = hit;
        return nearest;
    }
}

/// <summary>Brings taps to what stands on the map. A touch that drags the map, or begins on the interface, is none.</summary>
public sealed class MapTouch : Component
{
    private const float LongestTap = 18;

    private Vector2 _start;
    private bool _isTap;

    protected override void Update()
    {
        var input = Session.Current.Input;
        if (input.WasPressed)
            (_start, _isTap) = (input.Position, !CanvasRoot.Current.Pointer.HoldsPointer);
        _isTap &= input.FingerCount < 2 && Vector2.Distance(input.Position, _start) <= LongestTap;
        if (!input.WasReleased || !_isTap)
            return;
        _isTap = false;
        Find(input.Position)?.OnSelected(true);
    }

    /// <summary>What is nearest to the player at a point of the canvas.</summary>
    private static IMapSelectable? Find(Vector2 canvasPoint)
    {
        var (from, to) = App.Instance.MainCamera.CanvasToLine(canvasPoint);
        var (nearest, found) = (float.MaxValue, (MapPickShape?)null);
        foreach (var shape in SimManager.Instance.FindOnMap<MapPickShape>())
            if (shape.IsActiveAndEnabled && shape.Hit(from, to) is { } hit && hit < nearest)
                (nearest, found) = (hit, shape);
        return found?.Owner;
    }
}

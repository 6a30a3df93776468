using System.Numerics;

namespace Festival.Engine;

/// <summary>A finger or the mouse on a widget, in canvas units.</summary>
/// <param name="Delta">What it moved since the last frame.</param>
/// <param name="Start">Where it was pressed.</param>
public readonly record struct PointerEvent(Vector2 Position, Vector2 Delta, Vector2 Start);

/// <summary>The directions in which a widget can be dragged; in others the one around it may be.</summary>
public enum DragDirection { Any, Sideways, Upright }

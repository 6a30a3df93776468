namespace Festival.Game.Guides;

public enum FingerDirection { Up, Down, Left, Right }
public enum TutorialFingerEffectType { Halo, BlueOutline }

/// <summary>How a hand points at what the player is to tap. Its tip lies in the middle, unless it is moved.</summary>
public sealed class TutorialFingerConfig
{
    public FingerDirection Direction = FingerDirection.Down;
    public Vector2 Offset;
    public Vector2 ScaleOffset;
    public bool ShowEffect = true;
    public TutorialFingerEffectType EffectType;

    /// <summary>Of the outline.</summary>
    public Vector2 EffectWH = Vector2.One;
    public Vector2 EffectOffset;
    public Vector2 EffectScale = Vector2.One;
}

namespace Festival.Game.Presentation;

/// <summary>Moves a pattern without end: what it shows repeats itself, so after each repetition it can stand where it began.</summary>
public sealed class BgScrollerImage : Component
{
    /// <summary>Repetitions a second, to the right and up.</summary>
    public Vector2 velocity = new(0.2f, 0.2f);

    /// <summary>How large the part is that repeats itself.</summary>
    public float Period = 1;

    private Vector2 _offset;

    protected override void OnDisable() => Move(Vector2.Zero);

    protected override void Update()
    {
        var offset = _offset + velocity * Time.UnscaledDelta;
        Move(offset - new Vector2(MathF.Floor(offset.X), MathF.Floor(offset.Y)));
    }

    private void Move(Vector2 offset)
    {
        _offset = offset;
        Object.Widget!.At = offset * Period;
    }
}

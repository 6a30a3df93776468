namespace Festival.Engine;

/// <summary>What a host decides before a game starts.</summary>
public sealed class SessionOptions
{
    /// <summary>The built content: tables, pages, models, sounds.</summary>
    public string ContentFolder { get; init; } = Engine.ContentFolder.Find();

    /// <summary>Where this player's saves and preferences lie.</summary>
    public required string DataFolder { get; init; }

    public IClockSource Clock { get; init; } = new SystemClock();
    public int Seed { get; init; } = Environment.TickCount;
}

namespace Festival.Engine;

/// <summary>What a host decides before a game starts.</summary>
public sealed class SessionOptions
{
    /// <summary>The built content: tables, pages, models, sounds.</summary>
    public string ContentFolder { get => field ??= Engine.ContentFolder.Find(); init; }

    /// <summary>Where this player's saves and preferences lie.</summary>
    public required string DataFolder { get; init; }

    public IClockSource Clock { get; init; } = new SystemClock();
    /// <summary>Stays the host's: it outlives the session and may serve the next one.</summary>
    public IBackend Backend { get; init; } = new HeadlessBackend();

    /// <summary>The language of the device, as a tag such as "en" or "pt-BR".</summary>
    public string Language { get; init; } = DeviceLanguage.Find();

    public int Seed { get; init; } = Environment.TickCount;
}

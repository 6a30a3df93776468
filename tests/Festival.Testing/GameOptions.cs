namespace Festival.Testing;

/// <summary>What a test decides before its game starts.</summary>
public sealed class GameOptions
{
    /// <summary>What the device's clock shows at the start.</summary>
    public DateTime Utc { get; init; } = new(2026, 6, 1, 8, 0, 0);

    public int Seed { get; init; } = 1;

    /// <summary>What the device speaks.</summary>
    public string Language { get; init; } = "en";

    /// <summary>Kept after the test; without one the game gets a folder of its own, which goes with it.</summary>
    public string? SaveFolder { get; init; }

    /// <summary>A file to play on from, which stays as it is.</summary>
    public string? Save { get; init; }

    /// <summary>Plays in a real window, so that there is something to photograph.</summary>
    public bool Window { get; init; }

    /// <summary>The window's size in pixels.</summary>
    public (int Width, int Height) WindowSize { get; init; } = (540, 1170);

    /// <summary>Starts as soon as there is something to see, while the curtain still lifts.</summary>
    public bool IsStillOpening { get; init; }

    /// <summary>Starts as if every guide had been seen.</summary>
    public bool SkipGuides { get; init; }

    /// <summary>Changes this game's own copy of tables and configurations before it boots.</summary>
    public Action? Tune { get; init; }
}

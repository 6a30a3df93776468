using System.Collections.Concurrent;

namespace Festival.Engine;

/// <summary>The named colours, looks and motions of the interface. Shared by all games, never changed.</summary>
public sealed class Theme
{
    private static readonly ConcurrentDictionary<string, Theme> Loaded = new();

    /// <summary>The theme of this thread's game.</summary>
    public static Theme Current => Load(Session.Current.Options.ContentFolder);

    public static Theme Load(string contentFolder) => Loaded.GetOrAdd(contentFolder, static _ => new Theme());

    public Look Find(string style, string? state = null) => throw new NotImplementedException();
}

using System.Globalization;
using System.Text;
using ImGuiNET;

namespace Festival.Game.Platform;

/// <summary>
/// Tells nobody: this game reports nothing about its players. The latest reports stay in memory, where developers can
/// read them in the console.
/// </summary>
public sealed class SdkAnalyticsDummyHandler : ISdkAnalyticsHandler
{
    private const int Kept = 200;

    /// <summary>The latest reports, the newest last.</summary>
    private readonly Queue<string> _lines = new();

    /// <summary>What the reports say about this player.</summary>
    private readonly SortedDictionary<string, string> _properties = new(StringComparer.Ordinal);
    private readonly StringBuilder _line = new();

    public SdkAnalyticsDummyHandler() => GameConsole.AddDebug("统计", Draw);

    public void EASEvent(string eventId, IReadOnlyDictionary<string, string> parameters)
    {
        _line.Clear().Append(eventId);
        foreach (var (key, value) in parameters)
            _line.Append(' ').Append(key).Append('=').Append(value);
        Keep(_line.ToString());
    }

    public void EASUserSet(string key, string value) => _properties[key] = value;
    public void EASUserSetOnce(string key, string value) => _properties.TryAdd(key, value);

    public void EASUserAdd(string key, double amount)
    {
        double before = double.Parse(_properties.GetValueOrDefault(key, "0"), CultureInfo.InvariantCulture);
        _properties[key] = (before + amount).ToString(CultureInfo.InvariantCulture);
    }

    public void AdjustEvent(string eventId) => Keep(eventId);
    public void AnalyticsSdkEvent(string eventId, double revenue) => Keep(string.Create(CultureInfo.InvariantCulture, $"{eventId} value={revenue}"));

    private void Keep(string line)
    {
        if (_lines.Count == Kept)
            _lines.Dequeue();
        _lines.Enqueue(line);
    }

    private void Draw()
    {
        foreach (var (key, value) in _properties)
            ImGui.TextUnformatted($"{key} = {value}");
        ImGui.Separator();
        foreach (string line in _lines.Reverse())
            ImGui.TextUnformatted(line);
    }
}

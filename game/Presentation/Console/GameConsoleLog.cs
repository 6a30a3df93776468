using ImGuiNET;

namespace Festival.Game.Presentation;

/// <summary>The tab with the log of this game.</summary>
internal sealed class GameConsoleLog
{
    private static readonly Vector4 White = Vector4.One, Yellow = new(1, 0.92f, 0.016f, 1), Red = new(1, 0.35f, 0.35f, 1), Off = new(0.8f, 0.8f, 0.8f, 1), On = new(0, 1, 0, 1);

    private readonly List<LogEntry> _entries = [];
    private readonly int[] _counts = new int[3];
    private readonly bool[] _isShown = [true, true, true];
    private LogEntry? _selected;

    // Messages come from any thread.
    public GameConsoleLog(Session session) => session.Log.Written += entry => session.MainThread.Post(_ => Add(entry), null);

    public bool HasErrors => _counts[(int)LogLevel.Error] > 0;

    public void Draw()
    {
        foreach (var level in Enum.GetValues<LogLevel>())
            DrawFilter(level);
        ImGui.NewLine();
        if (ImGui.BeginChild("entries", new(0, _selected == null ? 0 : -300), true))
            for (int i = 0; i < _entries.Count; i++)
                if (_isShown[(int)_entries[i].Level])
                    DrawEntry(i);
        ImGui.EndChild();
        if (_selected is not { } selected)
            return;
        string details = $"消息：{selected.Message}\n堆栈：\n{selected.Exception}";
        ImGui.InputTextMultiline("##details", ref details, (uint)details.Length + 1, new(-1, 280), ImGuiInputTextFlags.ReadOnly);
    }

    private void Add(LogEntry entry)
    {
        _entries.Add(entry);
        int count = ++_counts[(int)entry.Level];
        if (entry.Level != LogLevel.Info || count <= GameConsoleConfig.Instance.MaxLogCount)
            return;
        int oldest = _entries.FindIndex(static old => old.Level == LogLevel.Info);
        if (_selected == _entries[oldest])
            _selected = null;
        _entries.RemoveAt(oldest);
        _counts[(int)LogLevel.Info]--;
    }

    private void DrawFilter(LogLevel level)
    {
        ref bool isShown = ref _isShown[(int)level];
        ImGui.PushStyleColor(ImGuiCol.Text, isShown ? On : Off);
        if (ImGui.Button($"{level}[{_counts[(int)level]}]"))
            isShown = !isShown;
        ImGui.PopStyleColor();
        ImGui.SameLine();
    }

    private void DrawEntry(int index)
    {
        var entry = _entries[index];
        ImGui.PushID(index);
        if (ImGui.Selectable("", entry == _selected))
            _selected = entry;
        ImGui.PopID();
        ImGui.SameLine();
        ImGui.PushStyleColor(ImGuiCol.Text, entry.Level switch { LogLevel.Info => White, LogLevel.Warning => Yellow, _ => Red });
        ImGui.TextUnformatted($"[{entry.Level}][{entry.Time:HH:mm:ss}] {entry.Message}");
        ImGui.PopStyleColor();
    }
}

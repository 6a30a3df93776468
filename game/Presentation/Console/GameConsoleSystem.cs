using System.Runtime.InteropServices;
using ImGuiNET;

namespace Festival.Game.Presentation;

/// <summary>The tab about the machine that the game runs on.</summary>
internal sealed class GameConsoleSystem
{
    private const long Megabyte = 1 << 20;

    private static IBackend Machine => Session.Current.Options.Backend;

    public void Draw()
    {
        bool showsFps = GameConsole.Instance!.IsShowFps;
        if (ImGui.Checkbox("显示FPS", ref showsFps))
            GameConsole.Instance.IsShowFps = showsFps;

        Title("屏幕信息");
        var screen = Session.Current.Screen;
        Line("渲染分辨率：", $"{screen.Viewport.Width}x{screen.Viewport.Height}");
        Line("分辨率：", $"{screen.Window.Width}x{screen.Window.Height}");
        if (ImGui.Button("全屏"))
            Machine.ToggleFullScreen();

        Title("软件版本");
        Line("项目名称：", "Festival");
        Line("项目版本：", typeof(GameConsole).Assembly.GetName().Version);

        Title("画质");
        DrawQuality();

        Title("语言");
        DrawLanguages();

        Title("系统环境");
        Line("操作系统：", RuntimeInformation.OSDescription);
        Line("语言：", Session.Current.Options.Language);
        Line("系统内存：", $"{GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / Megabyte}MB");
        Line("处理器：", RuntimeInformation.ProcessArchitecture);
        Line("处理器数量：", Environment.ProcessorCount);
        Line("显卡：", Machine.GraphicsCard.Name);
        Line("API版本：", Machine.GraphicsCard.ApiVersion);
        Line("显卡供应商：", Machine.GraphicsCard.Vendor);
        Line("设备名称：", Environment.MachineName);

        Title("内存状态");
        var memory = GC.GetGCMemoryInfo();
        Line("总内存：", $"{Environment.WorkingSet / Megabyte}MB");
        Line("已分配内存：", $"{GC.GetTotalMemory(false) / Megabyte}MB");
        Line("未使用内存：", $"{memory.FragmentedBytes / Megabyte}MB");
        if (ImGui.Button("强制GC"))
            GC.Collect();
    }

    private static void DrawQuality()
    {
        int level = PerformanceManager.CurrQualityLevelIndex, highest = PerformanceManager.QualityLevels.Count - 1;
        Line("图形质量：", $"{PerformanceManager.QualityLevels[level]}{(level == 0 ? " [最低]" : level == highest ? " [最高]" : "")}");
        if (ImGui.Button("降低一级图形质量") && level > 0)
            PerformanceManager.SetQualityLevel(level - 1);
        ImGui.SameLine();
        if (ImGui.Button("提升一级图形质量") && level < highest)
            PerformanceManager.SetQualityLevel(level + 1);
    }

    private static void DrawLanguages()
    {
        var languages = LocalizationConfig.Instance.EnableLanguages;
        for (int i = 0; i < languages.Count; i++)
        {
            if (i % 2 == 1)
                ImGui.SameLine(400);
            if (ImGui.RadioButton(languages[i], languages[i] == LocalizationHelper.CurrentLanguage))
                LocalizationHelper.CurrentLanguage = languages[i];
        }
    }

    private static void Title(string title)
    {
        ImGui.Dummy(new(0, 10));
        ImGui.Separator();
        ImGui.TextUnformatted(title);
    }

    private static void Line(string label, object? value) => ImGui.TextUnformatted($"{label}{value}");
}

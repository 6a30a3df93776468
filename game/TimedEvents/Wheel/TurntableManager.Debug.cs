using ImGuiNET;

namespace Festival.Game.TimedEvents;

public sealed partial class TurntableManager
{
    private const int MoreThanAnyTaskAsks = 100_000;

    private void DrawDebug()
    {
        if (!_isUnlocked)
        {
            ImGui.TextUnformatted("功能还未开启");
            return;
        }
        if (ImGui.Button("每日重置"))
            ResetOnDayPass();
        if (ImGui.Button("每日任务进度满级"))
            FinishDailyTasks();
        if (ImGui.Button("打开转盘系统"))
            Enter();
        ImGui.TextUnformatted($"当前主题ID：{CurrentGroupId}");
        ImGui.TextUnformatted($"当前主题的 剩余时间：{FormatUtility.FormatTimeLocalize(SecondsToNextPhase)}");
        ImGui.TextUnformatted($"当前主题的阶段：{(_rotation.IsOpen ? "Running" : "CoolDown")}");
        if (ImGui.Button("增加任务进度积分"))
            AddPoint(ref _tasks.WheelProcessScore);
        if (ImGui.Button("增加转盘进度积分"))
            AddPoint(ref _wheel.WheelProcessScore);
        if (ImGui.Button("增加抽奖券1000"))
            Account.AddRaffleTickets(1000);
    }

    private void FinishDailyTasks()
    {
        foreach (var task in _tasks.DailyTaskRecords)
            task.IntParametersProgress = [MoreThanAnyTaskAsks];
        OpenTasks();
        MessageSystem.Send(new TurntableChangeEvent());
    }

    private static void AddPoint(ref int points)
    {
        points++;
        MessageSystem.Send(new TurntableChangeEvent());
    }
}

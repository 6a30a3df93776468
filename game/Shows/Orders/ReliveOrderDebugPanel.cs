using ImGuiNET;

namespace Festival.Game.Shows;

/// <summary>The encores' tab of the debug console.</summary>
internal static class ReliveOrderDebugPanel
{
    public static void Draw()
    {
        if (ImGui.Button("模拟订单系统过日"))
            App.Instance.ReliveOrderManager.ResetOnDayPass();
        if (ImGui.Button("第一个舞台仓库加5普通DV"))
            AddToFirstStage(new(5, 0));
        if (ImGui.Button("第一个舞台仓库加5高级DV"))
            AddToFirstStage(new(0, 5));
        if (ImGui.Button("清理订单仓库中所有Dv"))
            foreach (var kind in Enum.GetValues<DvType>())
                SimManager.Instance.CostDv(kind, SimManager.Instance.GetDv(kind));
    }

    private static void AddToFirstStage(DvDataSet mood)
    {
        if (App.Instance.StageManager.GetAllStageModels() is [var stage, ..])
            App.Instance.StageManager.AddDVToStageStorage(stage.Id, mood);
    }
}

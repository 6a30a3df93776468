using ImGuiNET;

namespace Festival.Game.Sim;

/// <summary>The festival's tab of the debug console: what the open map is doing, and cheats.</summary>
internal sealed class SimDebugPanel(SimManager map)
{
    private const int SecondMap = 2;
    private const float AccelerationSeconds = 600;

    private float _debugTimeScale = 1;
    private bool _showAllCrowdSpawnerInfo;

    public void Draw()
    {
        if (ImGui.Button("[调试]临时切换到关卡2 仅供调试！"))
            App.Instance.StartRoutine(map.EntryLevel(SecondMap));
        if (!map.IsLevelValid())
            return;
        DrawGame();
        DrawTime();
        DrawStatistics();
        DrawCrowd();
        Title("建筑设施");
        DrawBuildingCheats();
        foreach (var area in map.DevZoneList)
            Draw(area);
    }

    private void DrawGame()
    {
        if (ImGui.SliderFloat($"调试时间缩放:{_debugTimeScale}", ref _debugTimeScale, 0.1f, 5))
            AppTimeUtil.ScaleTime(_debugTimeScale);
        if (ImGui.Button("重置"))
            AppTimeUtil.ScaleTime(_debugTimeScale = 1);
        Line($"模拟经营镜头输入是否禁用:{map.MainCamera?.isDisableInput}");
        Line($"模拟经营镜头移动是否禁用:{map.MainCamera?.DisableMoves}");
        Line($"全局玩家等级:{App.Instance.AccountManager.GlobalPlayerLevel}");
        Line($"当前模拟经营关卡分数:{map.CurrentSimLevelScore}");
    }

    private void DrawTime()
    {
        Title("时间");
        Line($"模拟时间:{map.SimTimeHour}时{map.SimTimeMinute}分");
        Line($"模拟时间:{map.SimTimeTotalDay}天");
        Line($"模拟时间缩放:{map.SimTimeScale}");
        Line($"真实时间:{map.RealTimeTotalDay}天");
        Line($"最大站立等候人数:{map.MaxStandCountCache}");
        Line($"总小费:{map.TotalTip}");
    }

    private void DrawStatistics()
    {
        Title("数据统计");
        map.UpdateDataStatistics();
        Line($"每日总收入:{map.DayTotalIncome}");
        Line($"  每日舞台收入:{map.DayStageIncome}");
        Line($"  每日交易收入:{map.DayTradeIncome}");
        Line($"  每日小费收入:{map.DayTipIncome}");
        Line($"每日客流量:{map.DayCustomerFlow} 人数");
        Line($"每日检票效率:{map.DayTicketEfficiency} 人数");
        Line($"每日舞台接待人数:{map.DayStageCustomer} 人数");
        Line($"每日客流量稳定值:{map.DayCustomerFlowStable:P2}");
        Line($"每日检票效率稳定值:{map.DayTicketEfficiencyStable:P2}");
        Line($"每日舞台接待人数稳定值:{map.DayStageCustomerStable:P2}");
    }

    private void DrawCrowd()
    {
        Title("人群刷新点");
        double cycle = map.SimTimeToRealTime(SimConfig.Instance.CrowdSpawnCycleTime * 60);
        Line($"当前人群数量：{CrowdActor.AllActorList.Count}");
        Line($"每{cycle}秒总客流量:{map.CrowdSpawnerList.Sum(static spawner => spawner.CycleSpawnCount_Cache)}");
        ImGui.Checkbox("显示所有刷新点信息", ref _showAllCrowdSpawnerInfo);
        foreach (var spawner in map.CrowdSpawnerList)
        {
            if (!_showAllCrowdSpawnerInfo && !spawner.IsUnlocked)
                continue;
            Line(spawner.Name);
            Line(spawner.IsUnlocked ? $"  每{cycle}秒客流量:{spawner.CycleSpawnCount_Cache}" : "  未解锁");
            Line($"  每波次时间:{spawner.SpawnInterval_Cache_RealTime:F2}秒 下波次倒计时:{spawner.SpawnCountdown_RealTime:F2}秒 每波次数量:{spawner.SpawnCount}");
            if (spawner.OwnerFacility)
                Line("  属于刷新组");
        }
    }

    private void DrawBuildingCheats()
    {
        bool isForced = map.DebugUpgradeMode;
        if (ImGui.Checkbox("建筑设施可以强制升级", ref isForced))
            map.DebugUpgradeMode = isForced;
        if (!ImGui.Button("一键升满建筑和设施"))
            return;
        using var save = new RecordTransaction(ETransactionName.Debug);
        foreach (var area in map.DevZoneList)
        {
            while (area.ForceLevelUp()) { }
            foreach (var facility in area.FacilitieList)
                while (facility.Upgrade(isCost: false, checkCondition: false)) { }
        }
    }

    private static void Draw(DevZone area)
    {
        ImGui.PushID(area.DevZoneId);
        ImGui.Separator();
        Line($"{UiUtility.GetText(area.Info.IdtName)} 等级:{area.Level} 状态:{area.State}");
        Line($"总交易金额：{area.GetTotalSettlementAmount()}");
        DrawGrowth(area);
        if (ImGui.Button("打开选中页面"))
            area.OpenSelectedUi(false, true);
        Line($"激活依赖区域Id:{string.Join(',', area.Info.ActiveDependent)}");
        if (area.IsUpgrading)
        {
            Line($"{(area.Level == 0 ? "施工剩余时间:" : "升级剩余时间:")}{area.GetUpgradeRemainingTimeString()}");
            if (ImGui.Button("加速10分钟"))
                area.AcceleratedUpgrade(AccelerationSeconds);
        }
        else if (area.IsMaxLevel)
            Line("已满级");
        else
            DrawNextLevel(area, area.Level == 0 ? "建造" : "升级", () => area.Upgrade());

        foreach (var facility in area.FacilitieList)
            Draw(facility);
        ImGui.PopID();
    }

    private static void Draw(Facility facility)
    {
        ImGui.PushID(facility.FacilityId);
        ImGui.Indent();
        Line($"{UiUtility.GetText(facility.Info.IdtName)} 等级:{facility.Level}");
        DrawGrowth(facility);
        if (!facility.OwnerDevZone.IsBuilt)
            Line("所属区域还没建造");
        else if (facility.IsMaxLevel)
            Line("已满级");
        else
            DrawNextLevel(facility, "升级", () => facility.Upgrade());
        ImGui.Unindent();
        ImGui.PopID();
    }

    private static void DrawGrowth(Upgradable place)
    {
        Line($"金额增长：{place.Cash_Cache}");
        Line($"交互时间：{place.InteractionTime_Cache - place.ReduceInteractionTime_Cache}秒");
    }

    private static void DrawNextLevel(Upgradable place, string verb, Func<bool> upgrade)
    {
        var missing = new List<UnlockConditionBase>();
        place.CanPreContionEnough(missing);
        DrawList($"{verb}解锁条件", place.NextUnlockConditions);
        DrawList("剩余解锁条件", missing);
        DrawList($"{verb}消耗", place.NextUpgradeCost);
        if (ImGui.Button(verb))
            upgrade();
    }

    private static void DrawList(string title, IReadOnlyList<TableBean> beans)
    {
        for (int i = 0; i < beans.Count; i++)
            Line($"{title}[{i}]:{Describe(beans[i])}");
    }

    private static string Describe(TableBean bean) =>
        $"{bean.GetType().Name} {string.Join(' ', bean.GetType().GetFields().Select(field => $"{field.Name}={field.GetValue(bean)}"))}";

    private static void Title(string title)
    {
        ImGui.Dummy(new(0, 10));
        ImGui.Separator();
        ImGui.TextUnformatted(title);
    }

    private static void Line(string text) => ImGui.TextUnformatted(text);
}

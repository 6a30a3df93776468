using ImGuiNET;

namespace Festival.Game.Gacha;

/// <summary>The draws' tab of the debug console: what each pool counts.</summary>
internal sealed class GachaDebugPanel(GachaManager gacha)
{
    public void Draw()
    {
        if (ImGui.Button("重置"))
            foreach (var pool in gacha.GetGachaModelList)
                pool.RestartAdsTime();
        foreach (var pool in gacha.GetGachaModelList)
            Draw(pool);
    }

    private static void Draw(GachaPoolModel pool)
    {
        ImGui.Separator();
        ImGui.TextUnformatted($"卡池Id: {pool.Id}");
        ImGui.TextUnformatted($"全局总抽卡次数: {pool.GlobalGachaTimes}");
        ImGui.TextUnformatted($"广告抽卡剩余次数: {pool.GetAdTimesLeft} / {pool.AdsPayMaxTimesInDay}");
        ImGui.TextUnformatted($"免广告抽卡剩余时间: {FormatUtility.FormatTimeLocalize(pool.NoAdsPayCDTimeLeft)}");
        ImGui.TextUnformatted($"广告次数重置剩余时间: {FormatUtility.FormatTimeLocalize(pool.CurrentAdsResetLeftTime)}");
        ImGui.TextUnformatted($"保底计数器: {pool.PityTimer}");
        ImGui.TextUnformatted($"积分: {pool.Points}");
        if (ImGui.Button($"抽奖（无消耗）##{pool.Id}") && !pool.HasGachaSlotGroupNow)
            pool.StartGachaSlotGroup();
        if (ImGui.Button($"放弃抽奖（无消耗）##{pool.Id}"))
            pool.AbandonGachaSlotGroupByPlayer();
        foreach (var slot in pool.Slots)
        {
            ImGui.TextUnformatted($"奖励组的Id: {slot.Id} {(slot.IsClaimed ? "奖励已获取" : "待抽取")}");
            ImGui.TextUnformatted($"槽位中的歌手Id: {slot.RewardItemId} {UiUtility.GetText(TableManager.Tables.TbMusicianInfo.Get(slot.RewardItemId).Name)}");
        }
    }
}

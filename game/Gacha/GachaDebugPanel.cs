using ImGuiNET;

namespace Festival.Game.Gacha;

/// <summary>The draws' tab of the debug console: what each pool counts.</summary>
internal sealed class GachaDebugPanel(GachaManager gacha)
{
    public void Draw()
    {
        foreach (var pool in gacha.GetGachaModelList)
        {
            ImGui.Separator();
            ImGui.TextUnformatted($"卡池Id: {pool.Id}");
            ImGui.TextUnformatted($"全局总抽卡次数: {pool.GlobalGachaTimes}");
            ImGui.TextUnformatted($"广告抽卡剩余次数: {pool.GetAdTimesLeft} / {pool.AdsPayMaxTimesInDay}");
            ImGui.TextUnformatted($"广告次数重置剩余时间: {FormatUtility.FormatTimeLocalize(pool.CurrentAdsResetLeftTime)}");
            ImGui.TextUnformatted($"保底计数器: {pool.PityTimer}");
            foreach (var slot in pool.Slots)
                ImGui.TextUnformatted($"{(slot.IsClaimed ? "奖励已获取" : "待抽取")} 槽位中的歌手Id: {slot.RewardItemId}");
        }
    }
}

using ImGuiNET;

namespace Festival.Game;

/// <summary>The wallet's tab of the debug console: any amount of anything.</summary>
internal sealed class EconomyDebugPanel(AccountManager account)
{
    private static SimManager Map => App.Instance.SimManager;

    public void Draw()
    {
        if (ImGui.Button("开启去广告 "))
            account.SetNoAds(true);
        ImGui.SameLine();
        if (ImGui.Button("关闭去广告 "))
            account.SetNoAds(false);
        ImGui.SameLine();
        if (ImGui.Button("清空广告卷"))
            account.CostAdTicket((int)account.GetAdTicket);

        Row("添加现金 ", [100_000_000, 10_000_000, 1_000_000, 100_000, 10_000, 1_000], static amount => Map.AddCash(amount));
        Row("添加黄金币 ", [10_000_000, 1_000_000, 100_000, 10_000, 1_000], amount => account.AddGold(amount));
        Row("添加钻石 ", [1_000_000, 100_000, 10_000, 1_000, 100], amount => account.AddDiamond(amount));
        Row("添加广告券 ", [1, 10, 100, 1_000], amount => account.AddAdTicket(amount));
        Row("添加B级钥匙 ", [1, 10, 100, 1_000], amount => account.AddGachaKey(GachaKeyType.B, amount));
        Row("添加A级钥匙 ", [1, 10, 100, 1_000], amount => account.AddGachaKey(GachaKeyType.A, amount));
        Row("添加S级钥匙 ", [1, 10, 100, 1_000], amount => account.AddGachaKey(GachaKeyType.S, amount));
        Row("添加唱片 ", [1_000, 10_000, 100_000, 1_000_000], amount => account.AddAlbum(amount));
        Row("添加好评 ", [1_000, 10_000, 100_000], amount => account.AddLike(amount));
        Row("添加普通DV ", [10, 100, 1_000], static amount => Map.AddDv(DvType.NormalDv, amount));
        Row("添加高级DV ", [10, 100, 1_000], static amount => Map.AddDv(DvType.AdvancedDv, amount));
        Row("添加演出门票 ", [1_000, 100, 10], amount => account.AddShowTicket(amount));
        Row("添加积分 ", [10_000, 1_000, 100, 10], amount => account.AddTape(amount));
        Row("添加星光值 ", [10_000, 1_000, 100, 10], amount => account.AddStarlight(amount));
    }

    private static void Row(string label, ReadOnlySpan<int> amounts, Action<int> add)
    {
        for (int i = 0; i < amounts.Length; i++)
        {
            if (i > 0)
                ImGui.SameLine();
            if (ImGui.Button($"{label}{amounts[i]}"))
                add(amounts[i]);
        }
    }
}

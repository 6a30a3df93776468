using ImGuiNET;

namespace Festival.Game.Gacha;

/// <summary>The album's tab of the debug console: boxes, coins and stickers for nothing.</summary>
internal sealed class MusicCollectionDebugPanel(MusicCollectionManager manager)
{
    public void Draw()
    {
        if (!manager.IsBaseFunctionValid)
        {
            ImGui.TextUnformatted("功能还未开启");
            return;
        }
        foreach (var box in TableManager.Tables.TbMusicCollectionBlindBox.DataList)
            if (ImGui.Button($"[调试] 打开盲盒 {box.Id}"))
                manager.OpenBlindBox(box.Id, MusicCollectionBlindBoxAcquireSource.Other);
        if (ImGui.Button("[调试] 打开多个盲盒"))
            manager.EnterBlindBoxGachaPage(manager.OpenBlindBox([(1, 3), (2, 2), (3, 1), (4, 1)])!, MusicCollectionBlindBoxAcquireSource.Other);
        if (ImGui.Button("[调试] 重置广告盲盒获取次数"))
            manager.ResetOnDayPass();
        if (ImGui.Button("增加拼图币1000"))
            manager.AddCollectionCoin(1000);
        ImGui.TextUnformatted($"当前主题ID：{manager.CurrentPuzzleGroupId}");
        ImGui.TextUnformatted($"开启时间：{manager.GroupStart:0}");
        ImGui.TextUnformatted($"当前主题的 剩余时间：{FormatUtility.FormatTimeLocalize(manager.CurrentGroupRemainTime)}");
        if (ImGui.Button("解锁当前主题所有碎片"))
            Unlock(manager.GetCurPuzzleGroupModel);
        if (ImGui.Button("解锁 所有碎片"))
        {
            Unlock(manager.GetCurPuzzleGroupModel);
            manager.GetPuzzleGroupModel.ForEach(Unlock);
        }
    }

    private void Unlock(MusicCollectionPuzzleGroupModel album)
    {
        foreach (var piece in album.GetPuzzleModel.SelectMany(static puzzle => puzzle.GetPuzzlePieceModelList))
            manager.AddPuzzlePieceById(piece.PieceId);
    }
}

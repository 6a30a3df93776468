using ImGuiNET;

namespace Festival.Game.Musicians;

/// <summary>The musicians' tab of the debug console: fragments, and everybody's gifts and levels for nothing.</summary>
internal sealed class MusicianDebugPanel(MusicianManager musicians)
{
    private const int NamesPerRow = 4, LuckyOnes = 5, Lessons = 5;

    private int _currentMusicianId;

    public void Draw()
    {
        DrawTitle("目前所拥有的碎片:");
        foreach (var quality in (ReadOnlySpan<MusicianQualityType>)[MusicianQualityType.B, MusicianQualityType.A, MusicianQualityType.S])
            DrawFragments(quality);
        ImGui.TextUnformatted($"星光值:{App.Instance.AccountManager.GetStarlight}");
        DrawTitle("歌手");
        DrawNames();
        DrawRosterCheats();
        DrawTitle("选中歌手详细信息");
        Draw(musicians.GetAllMusicianModel()[_currentMusicianId]);
    }

    private void DrawFragments(MusicianQualityType quality)
    {
        ImGui.PushID((int)quality);
        ImGui.TextUnformatted($"{quality}级碎片:{musicians.GetMusicianFragmentAmount(quality)}");
        foreach (int count in (ReadOnlySpan<int>)[5, 10])
        {
            ImGui.SameLine();
            if (ImGui.Button($"+{count}"))
                musicians.AddMusicianFragment(quality, count);
        }
        ImGui.PopID();
    }

    private void DrawNames()
    {
        var models = musicians.GetAllMusicianModel();
        if (!ImGui.BeginTable("歌手", NamesPerRow))
            return;
        for (int i = 0; i < models.Count; i++)
        {
            ImGui.TableNextColumn();
            if (ImGui.Selectable($"{UiUtility.GetText(models[i].Name)}##{i}", i == _currentMusicianId))
                _currentMusicianId = i;
        }
        ImGui.EndTable();
    }

    private void DrawRosterCheats()
    {
        bool isAll = ImGui.Button("解锁所有歌手"), isSome = ImGui.Button("随机解锁5个未解锁歌手");
        if (isAll || isSome)
        {
            var strangers = musicians.GetAllMusicianModel().FindAll(static musician => !musician.IsUnlocked);
            strangers.Shuffle();
            foreach (var stranger in strangers.Take(isAll ? strangers.Count : LuckyOnes))
                musicians.UnlockMusician(stranger.Id);
        }
        if (ImGui.Button("给目前所持有的歌手加5等级(无消耗)"))
            musicians.RaiseAllLevels(Lessons);
    }

    private void Draw(MusicianModel musician)
    {
        ImGui.TextUnformatted($"歌手Id:{musician.Id}");
        ImGui.SameLine();
        if (ImGui.Button("开箱"))
            App.Instance.ShopManager.GainFixedMusician(musician.Id);
        ImGui.TextUnformatted($"歌手名:{musician.Name}");
        ImGui.TextUnformatted($"歌手品质:{musician.QualityType}");
        ImGui.TextUnformatted($"歌手等级:{(musician.IsUnlocked ? musician.Level : "未解锁")}");
        ImGui.SameLine();
        if (!musician.IsUnlocked)
        {
            if (ImGui.Button("解锁"))
                musicians.UnlockMusician(musician.Id);
            return;
        }
        if (ImGui.Button("升级（无消耗）"))
            musicians.LevelUpMusician(musician, needCost: false);
        ImGui.TextUnformatted($"知名值:{musician.Fame}");
        DrawAttribute("模拟经营票房", musician.ShowIncomeCurrent, musician.ShowIncomeBase, musician.ShowIncomeGrowthNextLevel);
        DrawAttribute("乐坊放置加成", musician.MusicStudioBonusCurrent, musician.MusicStudioBonusBase, musician.MusicStudioGrowthNextLevel);
        DrawAttribute("DV生产数量", musician.ProducedDVAmountCurrent, musician.ProducedDVAmountBase, musician.ProducedDVAmountGrowthNextLevel);
        DrawAttribute("高品质DV生成概率", musician.HigherQualityDVChanceCurrent, musician.HigherQualityDVChanceBase, musician.HigherQualityDVChanceGrowthNextLevel);
        DrawAttribute("高品质DV生成数量", musician.HigherQualityDVAmountCurrent, musician.HigherQualityDVAmountBase, musician.HigherQualityDVAmountGrowthNextLevel);
    }

    private static void DrawTitle(string title)
    {
        ImGui.Separator();
        ImGui.TextUnformatted(title);
    }

    private static void DrawAttribute(string name, float current, float beginner, float growth) =>
        ImGui.TextUnformatted($"{name}  当前等级值:{current}  基础值:{beginner}  下一级增长值:{growth}");
}

namespace Festival.Game.Gacha;

// Every draw counts towards a present.
public sealed partial class GachaPoolModel
{
    private List<GachaPhaseRewardInfo> Phases => TableManager.Tables.TbGachaPhaseReward.Get(Id).GachaPhaseRewardList;

    /// <summary>Null when all have been taken.</summary>
    public GachaPhaseRewardInfo? GetCurrentPhaseDataInfo => Phases.ElementAtOrDefault(_archive.rewardPhase.Count);

    public bool IsCanTaskReward => GetCurrentPhaseDataInfo is { } phase && _archive.Points >= phase.Points;

    /// <summary>Points since the present before, and how many it takes. After the last one the bar stays as it was.</summary>
    public (int Points, int Needed) GetProcee
    {
        get
        {
            int phase = Math.Min(_archive.rewardPhase.Count, Phases.Count - 1), before = phase > 0 ? Phases[phase - 1].Points : 0;
            return (_archive.Points - before, Phases[phase].Points - before);
        }
    }

    /// <returns>False when there is nothing to take yet, or no album for its stickers.</returns>
    public bool GachaPhaseTakeReward(SceneObject from)
    {
        if (!IsCanTaskReward)
            return false;
        var phase = GetCurrentPhaseDataInfo!;
        using var save = new RecordTransaction(ETransactionName.GachaPhaseTakeReward);
        if (MusicCollectionManager.BoxOf(phase.RewardType) is { } box)
        {
            if (!App.Instance.MusicCollectionManager.OpenBlindBox(box, MusicCollectionBlindBoxAcquireSource.GachaPhase))
                return false;
        }
        else
            AnalyticsManager.OnRewardsGet("obtain_diamond_task_ad", [RewardManager.Pay(ETransactionName.GachaPhaseTakeReward, phase.RewardType, phase.RewardValue, from)], isPlain: true);
        _archive.rewardPhase.Add(phase.Id);
        return true;
    }
}

namespace Festival.Game.WorldTour;

// The agency grows with the concerts that it has booked.
public sealed partial class WorldTourManager
{
    /// <summary>The agency moves to the map of this level.</summary>
    public readonly record struct WorldTourAreaCompleteEvent(int AreaId);

    private HashSet<int> _rewardLevelIds = [];

    public int Level { get; private set; } = 1;

    /// <summary>Concerts collected at this level.</summary>
    public int TourNum { get; private set; }

    public WorldTourAgencyLevelData WorldTourAgencyLevelData => Tables.TbWorldTourAgencyLevel[Level];
    public WorldTourAgencyLevelData? GetNextAgencyLevelDataInfo => Tables.TbWorldTourAgencyLevel.GetOrDefault(Level + 1);
    public bool CheckHaveNextLevel => GetNextAgencyLevelDataInfo != null;

    public int GetConditionValue => WorldTourAgencyLevelData.LeveConditions is [AgencyLevelUpCondition_TourNum condition, ..] ? condition.Value : 0;
    public bool CheckConditionIsEnough => WorldTourAgencyLevelData.LeveConditions.TrueForAll(condition => condition is AgencyLevelUpCondition_TourNum { Value: var concerts } && TourNum >= concerts);
    public float GetLevelProcess => GetConditionValue > 0 ? Math.Min(1, (float)TourNum / GetConditionValue) : 1;
    public string GetLevelProcessText => $"{Math.Min(TourNum, GetConditionValue)}/{GetConditionValue}";

    public bool CheckIsCanTakeReward => CheckConditionIsEnough && !CheckIsCanTakeRewardDone;
    public bool CheckIsCanTakeRewardDone => _rewardLevelIds.Contains(Level);

    public bool TakeLevelReward(SceneObject? from = null)
    {
        if (!CheckIsCanTakeReward)
            return false;
        using var save = new RecordTransaction(ETransactionName.WorldTourTakeReward);
        RewardManager.Pay(ETransactionName.WorldTourTakeReward, WorldTourAgencyLevelData.CompleteRewards.ConvertAll(static reward => reward.ToCommon()), from);
        _rewardLevelIds.Add(Level);
        return true;
    }

    /// <summary>Says why not when the player has something to finish first.</summary>
    public bool CheckIsCanLevelUp()
    {
        if (!CheckHaveNextLevel)
            return false;
        if (!HasShow(WorldTourShowActionState.Running) && !HasShow(WorldTourShowActionState.WaitingComplete) && !CheckIsCanTakeReward)
            return CheckConditionIsEnough;
        GameMessageManager.AddHintToast(new(DescriptionIdt: "Tour_UpgradeTips"));
        return false;
    }

    /// <summary>To a bigger map, where all concerts are new.</summary>
    public bool WorldTourAgencyLevelUp()
    {
        if (!CheckIsCanLevelUp())
            return false;
        using var save = new RecordTransaction(ETransactionName.WorldTourAgencyLevelUp);
        Level++;
        TourNum = 0;
        ShowActionModelList.Clear();
        AdShowActionModelList.Clear();
        _dramas.Clear();
        (ShowActionFreshCount, LevelUpgradeFreshNeedCount) = (0, WorldTourAgencyLevelData.TourNumber);
        return true;
    }
}

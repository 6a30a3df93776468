namespace Festival.Game.WorldTour;

// The tour's map: each agency level is at home in one of its countries.
public sealed partial class WorldTourManager
{
    /// <summary>Nothing is left that the agency could still reach.</summary>
    public bool IsFinished => !CheckHaveNextLevel && CheckConditionIsEnough;

    public WorldTourAreaState GetAreaState(int areaId)
    {
        if (areaId > Level)
            return WorldTourAreaState.Locked;
        if (areaId < Level || IsFinished)
            return WorldTourAreaState.Completed;
        return CheckConditionIsEnough ? WorldTourAreaState.WaitingPlayerAgreeComplete : WorldTourAreaState.Running;
    }

    /// <summary>What the concerts of the agency's country bring beside their pay: talks on the way, and a present at the end.</summary>
    public List<AreaExpRewardModel> GetAreaRewards() =>
    [
        .. Tables.TbWorldTourDramaAction.DataList.Where(drama => drama.BelongedAreaId == Level).OrderBy(static drama => drama.UnlockExp)
            .Select(drama => new AreaExpRewardModel(drama.UnlockExp, null, StateOf(TourNum >= drama.UnlockExp, !_dramas.Exists(waiting => waiting.Id == drama.Id)))),
        .. WorldTourAgencyLevelData.CompleteRewards.Take(1)
            .Select(reward => new AreaExpRewardModel(GetConditionValue, reward.ToCommon(), StateOf(CheckConditionIsEnough, CheckIsCanTakeRewardDone))),
    ];

    /// <summary>The furthest country that is finished; -1 for none. Older saves may tell of further ones than the agency has reached.</summary>
    public int GetMaxAreaIdFinished() => _mapRecords.SelectMany(static map => map.AreaRecords).Where(static area => area.IsPlayerAgreeThisAreaComplete).Select(static area => area.Id)
        .Append(IsFinished ? Level : Level > 1 ? Level - 1 : -1).Max();

    private static WorldTourAreaExpRewardState StateOf(bool isReached, bool isTaken) =>
        !isReached ? WorldTourAreaExpRewardState.NotValid : isTaken ? WorldTourAreaExpRewardState.Acquired : WorldTourAreaExpRewardState.WaitingToAcquire;
}

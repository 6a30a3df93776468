namespace Festival.Game.Gacha;

/// <summary>A candidate as everybody saw them before the veil lifted.</summary>
public readonly record struct GachaSlotCinematicData(int SlotId, int RewardItemId, bool IsNew, bool IsClaimed);

/// <summary>A draw that has happened, for those who show it.</summary>
/// <param name="IsCreateSlotGroup">New candidates came in for it.</param>
public sealed record GachaProcessData(bool IsCreateSlotGroup, IReadOnlyList<GachaSlotCinematicData> BeforeRollSlotDatas, int RolledSlotDataIndex, GameCurrencyNum? ObtainedExtraReward)
{
    public GachaSlotCinematicData GetRolledSlotData => BeforeRollSlotDatas[RolledSlotDataIndex];

    /// <summary>1 for the first of its group.</summary>
    public int GetWhichDraw => 1 + BeforeRollSlotDatas.Count(static slot => slot.IsClaimed);

    /// <summary>Nobody else was left.</summary>
    public bool CheckIsLastValidSlot => GetWhichDraw == BeforeRollSlotDatas.Count;
}

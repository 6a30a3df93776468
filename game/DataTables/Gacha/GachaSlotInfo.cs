namespace Festival.Game.DataTables;

/// <summary>One of the slots that a draw fills with musicians, and how likely each quality is.</summary>
public sealed class GachaSlotInfo : TableBean
{
    public int Id;

    /// <summary>Who comes into the slot.</summary>
    public List<GachaWeightInfo> DrawFromPoolWeight = [];

    /// <summary>Whether the slot is the one that is won.</summary>
    public List<GachaWeightInfo> SlotBePickWeight = [];

    /// <summary>Added for a musician whom a player with many musicians does not have yet.</summary>
    public List<GachaWeightInfo> NewAircraftBonusWeight = [];

    /// <summary>Added for a known musician when one slot, or two, hold a known one.</summary>
    public List<GachaWeightInfo> OnePieceBonusWeight = [];
    public List<GachaWeightInfo> TwoPieceBonusWeight = [];
}

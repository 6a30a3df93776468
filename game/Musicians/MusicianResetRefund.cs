namespace Festival.Game.Musicians;

/// <summary>What comes back of one currency when a musician is granted who had been practised already.</summary>
/// <param name="Cost">A cost of that kind: it tells the currency.</param>
public readonly record struct MusicianResetRefund(CostInfo Cost, int CostCount)
{
    public int CostInfoID => Cost.GetTypeId();
}

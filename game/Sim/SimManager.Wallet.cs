namespace Festival.Game.Sim;

// Cash and good mood belong to the map, not to the player.
public sealed partial class SimManager
{
    private const long MaxCash = AccountManager.LongCurrencyMaxValue;
    private const int MaxDv = int.MaxValue - 1;

    public long GetCash => TargetLevelRecordState.Cash;

    /// <param name="isSendMessage">Off where a flight updates the counter when it lands.</param>
    public void AddCash(long addAmount, bool isSendMessage = true)
    {
        using var save = new RecordTransaction(ETransactionName.CashChange);
        SetCash(Math.Clamp(GetCash + addAmount, 0, MaxCash), isSendMessage);
    }

    /// <returns>False when there is not enough: then nothing is spent.</returns>
    public bool CostCash(long costAmount)
    {
        if (GetCash < costAmount)
            return false;
        using var save = new RecordTransaction(ETransactionName.CashChange);
        SetCash(GetCash - costAmount, isSendMessage: true);
        return true;
    }

    public int GetDv(DvType type) => type switch
    {
        DvType.NormalDv => TargetLevelRecordState.NormalDv,
        DvType.AdvancedDv => TargetLevelRecordState.AdvancedDv,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };

    public void AddDv(DvType type, int addAmount, bool isSendMessage = true) => ChangeDv(type, addAmount, isSendMessage);
    public void CostDv(DvType type, int costAmount) => ChangeDv(type, -(long)costAmount, isSendMessage: true);

    private void SetCash(long cash, bool isSendMessage)
    {
        long before = GetCash;
        TargetLevelRecordState.Cash = cash;
        if (isSendMessage)
            MessageSystem.Send(new CurrencyChangedEvent(before, cash, CurrencyType.Cash));
        if (cash > before)
            MessageSystem.Send(new DeedEvent(Deed.AccumulativeCashIncome, cash - before));
    }

    private void ChangeDv(DvType type, long change, bool isSendMessage)
    {
        using var save = new RecordTransaction(ETransactionName.DvChange);
        if (type is not (DvType.NormalDv or DvType.AdvancedDv))
            return;
        int before = GetDv(type);
        int after = (int)Math.Clamp(before + change, 0, MaxDv);
        if (type == DvType.NormalDv)
            TargetLevelRecordState.NormalDv = after;
        else
            TargetLevelRecordState.AdvancedDv = after;
        if (isSendMessage)
            MessageSystem.Send(new CurrencyChangedEvent(before, after, type == DvType.NormalDv ? CurrencyType.NormalDv : CurrencyType.AdvancedDv));
        if (after > before)
            MessageSystem.Send(new DeedEvent(Deed.GetDV, after - before));
    }
}

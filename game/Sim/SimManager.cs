using System.Collections;

namespace Festival.Game.Sim;

/// <summary>The open festival map: its clock, money, areas and visitors.</summary>
public sealed class SimManager : IRecorderHandler
{
    private readonly Dictionary<int, DevZoneRecordState> _areas = [];
    private readonly int[] _dv = new int[2];

    public SimLevelRecordState TargetLevelRecordState { get; } = new();
    public int TargetLevelId { get; } = 1;
    public long GetCash { get; private set; }
    public int SurplusElectricityCache { get; private set; }
    public bool IsBoostProfit => false;
    public bool IsFundPageOpenedToday { get; set; }

    public IEnumerator Init() { yield break; }
    public void Update(bool isFirstFrameAppBack) { }
    public void LevelInit_OfflineEarnings() { }
    public void TrySettlementOfflineEarnings() { }
    public void Dispose() { }

    public int GetDv(DvType type) => _dv[(int)type];
    public void AddCash(long addAmount, bool isSendMessage = true) => GetCash += addAmount;
    public void CostCash(long costAmount) => GetCash -= costAmount;
    public void AddDv(DvType type, int addAmount) => _dv[(int)type] += addAmount;
    public void CostDv(DvType type, int costAmount) => _dv[(int)type] -= costAmount;

    public int GetTargetSimLevelScore(int simLevelId) => 0;
    public int GetTotalProfitByRealTime(float minutes) => 0;

    /// <summary>The saved state of an area of the open map, null when it has none yet.</summary>
    public DevZoneRecordState? FindDevZoneRecordState(int devZoneId) => _areas.GetValueOrDefault(devZoneId);

    public void SetBaseFundUnlocked(bool value) { }
    public void SetAdvancedFundUnlocked(bool value) { }
    public void SetWorldTourBaseFundUnlocked(bool value) { }
    public void SetAdvancedWorldTourFundUnlocked(bool value) { }
    public void ResetIsBoostProfitGetRewardToday() { }
    public void ResetOnDayAllLevelBubbleCount() { }

    public void Load(GameRecord record) { }
    public void Save(GameRecord record) { }
    public bool IsAllowSave() => false;
}

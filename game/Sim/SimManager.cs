using System.Collections;

namespace Festival.Game.Sim;

/// <summary>The open festival map: its clock, money, areas and visitors.</summary>
public sealed class SimManager : IRecorderHandler
{
    public SimLevelRecordState TargetLevelRecordState { get; } = new();

    public IEnumerator Init() { yield break; }
    public void Update(bool isFirstFrameAppBack) { }
    public void LevelInit_OfflineEarnings() { }
    public void TrySettlementOfflineEarnings() { }
    public void Dispose() { }

    public void Load(GameRecord record) { }
    public void Save(GameRecord record) { }
    public bool IsAllowSave() => false;
}

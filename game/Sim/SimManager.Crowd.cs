namespace Festival.Game.Sim;

// The visitors of the open map.
public sealed partial class SimManager
{
    /// <summary>Sends everybody out of an area that is going to be built, and out of its facilities.</summary>
    internal void ClearCrowd(DevZone area) { }

    /// <summary>Adds the areas and facilities where visitors pay.</summary>
    private void CollectTradeSettlement(List<DevZone> areas, List<Facility> facilities) { }

    private void InitCrowd() { }
    private void DisposeCrowd() { }
    private void Init_CrowdFlow() { }
    private void LevelInit_CrowdFlow() { }
    private void LevelInit_CrowdSpawner() { }
    private void InitSpawnActor() { }
    private void LeaveLevelPre_CrowdFlow() { }
    private void LeaveLevelPost_Vehicles() { }
    private void Update_CrowdSpawner() { }
    private void Update_CrowdFlow() { }
}

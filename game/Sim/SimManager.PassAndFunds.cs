namespace Festival.Game.Sim;

// The festival pass and the funds of the open map. Not open yet: the map only keeps what was saved.
public sealed partial class SimManager
{
    public void SetBaseFundUnlocked(bool value) => TargetLevelRecordState.IsBaseFundUnlocked = value;
    public void SetAdvancedFundUnlocked(bool value) => TargetLevelRecordState.IsAdvancedFundUnlocked = value;
    public void SetWorldTourBaseFundUnlocked(bool value) => TargetLevelRecordState.IsBaseWorldTourFundUnlocked = value;
    public void SetAdvancedWorldTourFundUnlocked(bool value) => TargetLevelRecordState.IsAdvancedWorldTourFundUnlocked = value;

    /// <summary>Leaves a star where a visitor has finished.</summary>
    public void SpawnStar(Upgradable target) { }

    private void Init_Account() { }
    private void InitBattlePassStarPart() { }
    private void ResetLevelAccountInfo() { }
    private void CheckBattlePassOpenState() { }
    private void DespawnAllStar() { }
}

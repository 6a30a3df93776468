namespace Festival.Game.Gacha;

/// <summary>Draws of musicians.</summary>
public sealed class GachaManager() : LockedFeature(
    [
        nameof(GameRecord.GachaRecordVersion), nameof(GameRecord.ActiveGachaSlotGroup), nameof(GameRecord.GachaBoxOpenCount)
    ], unlockPlayerLevel: 3)
{
    public void EnterGachaPage(bool autoOpen) => Enter();
    public bool IsGachaUIEnable => false;
}

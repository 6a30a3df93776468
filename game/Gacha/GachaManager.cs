namespace Festival.Game.Gacha;

/// <summary>Draws of musicians.</summary>
public sealed class GachaManager() : LockedFeature(
    [
        nameof(GameRecord.GachaRecordVersion), nameof(GameRecord.ActiveGachaSlotGroup), nameof(GameRecord.GachaBoxOpenCount)
    ])
{
    public void EnterGachaPage(bool autoOpen) => GameMessageManager.ShowComingSoon();
    public bool IsGachaUIEnable => false;
}

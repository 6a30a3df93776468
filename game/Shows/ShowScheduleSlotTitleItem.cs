namespace Festival.Game.Shows;

/// <summary>Over each column of places: on how many of the day's shows somebody stands there, or what opens it.</summary>
public sealed class ShowScheduleSlotTitleItem : Component
{
    public Text NormalText = null!;
    public SceneObject LockedLook = null!;
    public Text GreyText = null!;
    public Sequence AnimUnlock = null!;

    public void SetData(int slot, StageModel stage)
    {
        Object.SetActive(slot < stage.SlotNum);
        bool isOpen = stage.CheckSlotIsUnlock(slot);
        NormalText.SetActive(isOpen);
        LockedLook.SetActive(!isOpen);
        NormalText.Value = stage.GetAssignMusicianNumString(slot);
        GreyText.Value = stage.GetSlotUnlockCondition(slot).ToString();
    }

    public void PlayUnlocked() => AnimUnlock.Restart();
}

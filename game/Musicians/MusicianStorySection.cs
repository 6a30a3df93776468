namespace Festival.Game.Musicians;

public sealed class MusicianStorySection : Component
{
    public Text Told = null!;
    public SceneObject Locked = null!;
    public Text LockedText = null!;

    /// <param name="section">Null hides it.</param>
    public void SetData(MusicianBackStorySection? section, int level)
    {
        Object.SetActive(section != null);
        if (section == null)
            return;
        bool isTold = level >= section.UnlockLevel;
        Told.SetActive(isTold);
        Told.Value = UiUtility.GetText(section.SectionText);
        Locked.SetActive(!isTold);
        LockedText.Value = UiUtility.GetText("MusicianInfoPage_StoryLocked", section.UnlockLevel);
    }
}

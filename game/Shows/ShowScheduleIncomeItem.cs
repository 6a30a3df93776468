namespace Festival.Game.Shows;

/// <summary>The face of a musician, or the place for one.</summary>
public sealed class ShowScheduleIncomeItem : Component
{
    public Panel HaveMusical = null!;
    public SceneObject NotHaveMusical = null!;
    public Image ImgProfile = null!;

    public void SetData(MusicianModel? musician)
    {
        HaveMusical.SetActive(musician != null);
        NotHaveMusical.SetActive(musician == null);
        if (musician == null)
            return;
        HaveMusical.Style = musician.QualityStyle;
        ImgProfile.Source = musician.AvatarImagePath;
    }
}

namespace Festival.Game.TalentShow;

/// <summary>A stage of the season in the list that drops down.</summary>
public sealed class TheVocalStageItem : Component
{
    public Image Picture = null!;
    public Text TextStageName = null!;
    public Text TextRecommendFameValue = null!;
    public SceneObject ImgCompleted = null!;
    public SceneObject TextPlaying = null!;
    public SceneObject TextLocked = null!;

    public void SetData(TheVocalStageModel stage)
    {
        Picture.Source = stage.PicturePath;
        TextStageName.Value = UiUtility.GetText(stage.Info.NameIdt);
        TextRecommendFameValue.Value = FormatUtility.FormatNumber(stage.Info.RecommendFame, useSeparator: true);
        ImgCompleted.SetActive(stage.CurrentState == StageState.Finished);
        TextPlaying.SetActive(stage.CurrentState == StageState.Running);
        TextLocked.SetActive(stage.CurrentState == StageState.Locked);
    }
}

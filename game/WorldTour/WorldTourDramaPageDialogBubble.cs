namespace Festival.Game.WorldTour;

/// <summary>One line, with who wrote it.</summary>
public sealed class WorldTourDramaPageDialogBubble : Component
{
    public SceneObject LeftDialogBubble = null!;
    public Text LeftTalkerName = null!;
    public Text LeftTalkContent = null!;
    public Image LeftTalkerIcon = null!;
    public SceneObject RightDialogBubble = null!;
    public Text RightTalkerName = null!;
    public Text RightTalkContent = null!;
    public Image RightTalkerIcon = null!;

    public void SetData(WorldTourDramaDialogContent line, bool isRight)
    {
        LeftDialogBubble.SetActive(!isRight);
        RightDialogBubble.SetActive(isRight);
        var (name, content, icon) = isRight ? (RightTalkerName, RightTalkContent, RightTalkerIcon) : (LeftTalkerName, LeftTalkContent, LeftTalkerIcon);
        var talker = TableManager.Tables.TbMusicianInfo[line.TalkerId];
        name.Value = UiUtility.GetText(talker.Name);
        content.Value = UiUtility.GetText(line.Content);
        icon.Source = talker.DefaultAvatarImagePath;
    }
}

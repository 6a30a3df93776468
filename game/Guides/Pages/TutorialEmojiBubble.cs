namespace Festival.Game.Guides;

/// <summary>What somebody feels while a guide shows him. It goes in real time: the festival may stand still.</summary>
public sealed class TutorialEmojiBubble : EmojiBubble
{
    protected override float Step => Time.UnscaledDelta;

    public static void Show(SceneObject over, AssetPathRef emoji, float seconds, Vector3 offset = default) =>
        (App.Instance.UIManager.OpenWorldUI(WorldUIId.TutorialEmojiBubble, over, offset: offset) as TutorialEmojiBubble)?.Show(emoji.Address!, seconds);
}

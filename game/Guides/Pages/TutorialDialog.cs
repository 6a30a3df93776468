namespace Festival.Game.Guides;

public enum DialogNPCPosition { Left, Right, Middle, Hide }
public enum DialogNPCState { Idle, Excited, Surprised }
public enum DialogBlackOverlayState { None, Low, High }

/// <summary>Who talks to the player. In lower case the names begin those of their pictures.</summary>
public enum DialogSpeaker { Juniper, Osgood }

/// <summary>What somebody says to the player, line by line.</summary>
public sealed class TutorialDialog
{
    public string? AnalyticsParam;

    /// <summary>The festival goes on meanwhile.</summary>
    public bool IsContinueGame;
    public float DelayTime;

    /// <summary>Moves the speaker and the bubble, for what they would hide.</summary>
    public Vector2 Offset;
    public AssetPathRef Audio;
    public DialogBlackOverlayState BlackOverlayState;
    public DialogNPCPosition NpcPosition;
    public DialogSpeaker Speaker;
    public List<Dialog> DialogList = [];

    public struct Dialog
    {
        public string? AnalyticsParam;
        public string IDT;

        /// <summary>A voice without words.</summary>
        public AssetPathRef Audio;
        public DialogNPCState NpcState;
    }
}

namespace Festival.Game.Shows;

// The main screen may point at a stage once during each show, in one way of each kind.
public sealed partial class StageActionRunner
{
    private readonly bool[] _stageBubbleStates = new bool[Enum.GetValues<SimLevelBubbleType>().Length];

    /// <summary>The main screen has shown or hidden a bubble.</summary>
    public void ChangesBubbleState(SimLevelBubbleType bubbleType, bool isBubble)
    {
        _stageBubbleStates[(int)bubbleType] = isBubble;
        Log.Info($"舞台:{StageId} 气泡类型:{bubbleType} 改变状态：{isBubble}");
    }

    /// <summary>From the start of a show until the audience of the next one comes in, unless the bubble is there already.</summary>
    public bool CheckBubbleTimeWindowState(SimLevelBubbleType bubbleType)
    {
        if (_stageBubbleStates[(int)bubbleType] || CurrentAction.CurrPhase < ShowPhase.Running || NextAction.CurrPhase >= ShowPhase.PeopleEntering)
            return false;
        Log.Info($"舞台:{StageId} 气泡类型:{bubbleType} 时间窗口符合条件");
        return true;
    }

    public bool CheckMusicianListNull() => _dataModel.IsOpen && !CurrentAction.HasMusicians;

    private void ResetBubbles()
    {
        Array.Clear(_stageBubbleStates);
        MessageSystem.Send(new ResetguideDrawingBubbleState(StageId));
    }
}

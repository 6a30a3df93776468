namespace Festival.Game.DataTables;

/// <summary>When a guide may start. Its steps are in the guides' configuration, under the same id.</summary>
public sealed class GuideData : TableBean
{
    public int Id;
    public string DebugName = "";

    /// <summary>The page that must be on top; none is the main screen.</summary>
    public UIPageId? TargetPage;
    public int Sort;

    /// <summary>Each of them is enough.</summary>
    public List<GuideTrigger> Triggers = [];

    /// <summary>All of them must hold.</summary>
    public List<UnlockConditionBase> UnlockConditions = [];
}

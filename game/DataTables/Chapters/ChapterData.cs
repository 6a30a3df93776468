namespace Festival.Game.DataTables;

/// <summary>One chapter of a map's story. The chapters of a map have consecutive ids.</summary>
public sealed class ChapterData : TableBean
{
    public int Id;
    [TextId] public string IdtName = "";
    [TextId] public string IdtDesc = "";
    public int ChaterShowNum;
    [KeyOf<LevelDataInfo>] public int MapId;

    /// <summary>A player who has finished this many side quests, and fewer than the maximum, starts map 1 here.</summary>
    public int OldQuestFinishCountMin;
    public int OldQuestFinishCountMax;
    [KeyOf<ChapterTaskData>] public int MainQuestId;
    [KeyOf<ChapterTaskData>] public List<int> BranchesQuestIds = [];
    [Address] public string Icon = "";
    public int? DevZoneId;
    public DevZoneInfo? DevZoneId_Ref;

    /// <summary>A guide leads into the chapter instead of its page.</summary>
    public bool? IfTriggerGuide;
}

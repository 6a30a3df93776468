namespace Festival.Game.DataTables;

/// <summary>What a show leaves behind: Good Mood, and the rarer Goosebumps.</summary>
public enum DvType
{
    NormalDv,
    AdvancedDv,
}

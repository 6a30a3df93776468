namespace Festival.Game.DataTables;

/// <summary>What a level of an area or facility uses up for as long as it stands.</summary>
public abstract class ConsumeInfo : TableBean;

public sealed class ConsumeInfo_Power : ConsumeInfo { public int Value; }

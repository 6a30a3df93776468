namespace Festival.Game.Shows;

/// <summary>One show: the stage's area, and the hour of the day from 0 to 23.</summary>
public readonly record struct ShowActionInfo(int StageId, int ScheduleIndex);

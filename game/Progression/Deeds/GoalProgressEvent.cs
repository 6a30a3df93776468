namespace Festival.Game.Progression;

/// <summary>Something has changed that quests do not count but look up: levels, the roster, the programme.</summary>
public readonly record struct GoalProgressEvent;

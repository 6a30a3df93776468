namespace Festival.Game.Shows;

/// <summary>When a set-piece of the map is played.</summary>
[Flags]
public enum CinematicBitTag { None = 0, DayTime = 2, NightTime = 4, NoPeople = 8, HasPeople = 16, HighOnShow = 32 }

public enum CinematicTagMatchRule { Strict, MatchOne, MatchAll }

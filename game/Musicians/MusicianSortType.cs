namespace Festival.Game.Musicians;

public enum MusicianSortType { Quality, Level, Fame }

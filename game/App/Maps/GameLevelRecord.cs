namespace Festival.Game;

public enum GameLevelSystemVersion { NoVersion, Init }

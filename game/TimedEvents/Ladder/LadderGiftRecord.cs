namespace Festival.Game.TimedEvents;

public enum LadderGiftSystemVersion { NoVersion, Init }

namespace Festival.Game.Sim;

public enum SimState { None, EntryLevel, Running, Background, Pause, LeaveLevel }

namespace Festival.Game.Framework;

[Flags]
public enum PauseGameCause
{
    None = 0,
    Default = 1,
    Tutorial = 2,
}

namespace Festival.Game.Crowd;

/// <summary>A place where one visitor does something, or waits for it.</summary>
public sealed class InteractionPoint : InteractionPointSettings
{
}

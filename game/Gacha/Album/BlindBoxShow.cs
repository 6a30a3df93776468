namespace Festival.Game.Gacha;

/// <summary>Opened boxes that the player has not seen yet.</summary>
public sealed record BlindBoxShow(BlindBoxOpenResult Result, MusicCollectionBlindBoxAcquireSource Source);

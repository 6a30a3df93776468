namespace Festival.Engine;

/// <summary>The installed game itself is incomplete. No save is to blame for that. It never has a cause, so that it can be found below whatever wraps it.</summary>
public sealed class ContentException(string message) : Exception(message);

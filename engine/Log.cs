namespace Festival.Engine;

/// <summary>Writes to the log of the game that this thread works for.</summary>
public static class Log
{
    public static void Info(string message) => Session.Current.Log.Info(message);
    public static void Warning(string message) => Session.Current.Log.Warning(message);
    public static void Error(string message, Exception? exception = null) => Session.Current.Log.Error(message, exception);
}

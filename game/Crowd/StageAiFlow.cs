namespace Festival.Game.Crowd;

/// <summary>The audience of one show.</summary>
public sealed class StageAiFlow
{
    /// <summary>The game opens during a show: its audience is there already.</summary>
    public static void InitNew(ShowActionInfo info, bool needToQueue, int spawnCount) { }
}

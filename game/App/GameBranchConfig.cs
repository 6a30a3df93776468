namespace Festival.Game;

public enum GameBranchFlag
{
    /// <summary>Fan fences gather likes.</summary>
    A,
    /// <summary>Shows fill jars of good mood, which orders ask for.</summary>
    B,
}

/// <summary>Which of its two economies the game runs.</summary>
public sealed class GameBranchConfig : GameConfig<GameBranchConfig>
{
    public GameBranchFlag GameVersionBranch = GameBranchFlag.A;

    /// <summary>Shows leave good mood and goosebumps behind.</summary>
    public static bool HasJars => Instance.GameVersionBranch == GameBranchFlag.B;
}

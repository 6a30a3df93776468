namespace Festival.Game.Crowd;

/// <summary>How simple the figures of the crowd are drawn.</summary>
public static class CharacterGlobalLod
{
    /// <summary>0: as fine as there is.</summary>
    public static int CurrentLodLevel => Session.Current.Get<State>().Level;

    public static void SetLodLevel(int level) => Session.Current.Get<State>().Level = Math.Max(0, level);

    private sealed class State
    {
        public int Level;
    }
}

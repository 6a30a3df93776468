namespace Festival.Game.MainScreen;

/// <summary>The effects that several pages share.</summary>
public static class EffectManager
{
    public static void Init() { }
}

namespace Festival.Game.Platform;

/// <summary>Adverts as the game asks for them.</summary>
public static class SdkAdManager
{
    public static void Init() { }
}

namespace Festival.Game.Platform;

/// <summary>Adverts as the game asks for them. Before its start there are none.</summary>
public static class SdkAdManager
{
    private static Slot Current => Session.Current.Get<Slot>();

    public static void Init()
    {
        Current.Handler = new SdkAdDummyHandler();
        Current.Handler.Init();
    }

    public static bool IsRewardVideoReady() => Current.Handler?.IsRewardVideoReady() ?? false;

    /// <summary>Midnight waits for its end: what it pays belongs to the day on which it began.</summary>
    public static bool IsRewardVideoShown => Current.Handler is { IsRewardVideoShown: true };

    public static void ShowRewardVideo(string placement, Action onWatched) => Current.Handler?.ShowRewardVideo(placement, onWatched);

    public static bool GoBack() => Current.Handler?.GoBack() ?? false;

    private sealed class Slot
    {
        public ISdkAdHandler? Handler;
    }
}

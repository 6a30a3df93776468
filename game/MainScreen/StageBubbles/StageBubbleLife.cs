using System.Collections;

namespace Festival.Game.MainScreen;

/// <summary>What all bubbles about stages have in common: they come in, wait a while for a tap and go out.</summary>
internal static class StageBubbleLife
{
    private const double WaitSeconds = 5;

    /// <param name="hasServed">It need not wait any longer.</param>
    public static IEnumerator Run(SceneObject bubble, Sequence show, Sequence hide, Func<bool> hasServed)
    {
        bubble.SetActive(true);
        hide.Reset();
        show.Restart();
        double end = Time.UnscaledTime + show.Duration + WaitSeconds;
        while (Time.UnscaledTime < end && !hasServed())
            yield return null;
        hide.Restart();
        while (hide.IsPlaying)
            yield return null;
    }
}

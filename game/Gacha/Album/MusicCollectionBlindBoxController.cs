using System.Collections;

namespace Festival.Game.Gacha;

/// <summary>A box of stickers that falls, wriggles for each sticker and leaves. Its lid jumps where these steps end.</summary>
public sealed class MusicCollectionBlindBoxController : Component
{
    private const float FallProgress = 0.75f, WaggleProgress = 0.41f, LeavingSeconds = 0.618f, WayOut = 35;

    public Sequence Fall = null!;
    public Sequence Waggle = null!;

    /// <summary>Glitter, once it has landed.</summary>
    public SceneObject TranEffectRoot = null!;

    public IEnumerator PlayIn()
    {
        yield return Play(Fall, FallProgress);
        TranEffectRoot.SetActive(true);
    }

    public IEnumerator PlayWaggle()
    {
        Fall.Kill();
        return Play(Waggle, WaggleProgress);
    }

    public IEnumerator PlayOut()
    {
        var from = Object.LocalPosition;
        var way = Tween.Float(0, WayOut, LeavingSeconds, x => Object.LocalPosition = from + new Vector3(x, 0, 0), Ease.InBack, unscaled: true);
        while (way.IsPlaying)
            yield return null;
    }

    private static IEnumerator Play(Sequence motion, float until)
    {
        motion.Restart();
        while (motion.IsPlaying && motion.Progress < until)
            yield return null;
    }
}

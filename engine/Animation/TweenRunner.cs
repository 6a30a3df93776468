namespace Festival.Engine;

/// <summary>Steps all tweens of a game. A tween that throws is logged and dropped.</summary>
public sealed class TweenRunner
{
    private readonly List<Tween> _tweens = [];

    internal Tween Add(Tween tween)
    {
        _tweens.Add(tween);
        return tween;
    }

    internal void Step()
    {
        float delta = Time.Delta, unscaledDelta = Time.UnscaledDelta;
        int count = _tweens.Count;
        for (int i = 0; i < count; i++)
        {
            var tween = _tweens[i];
            if (!tween.IsPlaying)
                continue;
            try
            {
                tween.Step(delta, unscaledDelta);
            }
            catch (Exception error)
            {
                tween.Kill();
                Log.Error("A tween failed.", error);
            }
        }
        _tweens.RemoveAll(static tween => !tween.IsPlaying);
    }
}

namespace Festival.Engine;

public enum Ease
{
    Linear, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InSine, OutSine, InOutSine, InBack, OutBack, OutElastic, OutBounce,
}

public static class EaseExtensions
{
    internal const float Overshoot = 1.70158f;

    /// <summary>The eased progress at <paramref name="t"/> from 0 to 1.</summary>
    /// <param name="overshoot">How far the back eases swing beyond their end.</param>
    public static float At(this Ease ease, float t, float overshoot = Overshoot) => ease switch
    {
        Ease.Linear => t,
        Ease.InQuad => t * t,
        Ease.OutQuad => 1 - (1 - t) * (1 - t),
        Ease.InOutQuad => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t),
        Ease.InCubic => t * t * t,
        Ease.OutCubic => 1 - Cube(1 - t),
        Ease.InOutCubic => t < 0.5f ? 4 * t * t * t : 1 - 4 * Cube(1 - t),
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.InBack => t * t * ((overshoot + 1) * t - overshoot),
        Ease.OutBack => 1 - (1 - t) * (1 - t) * ((overshoot + 1) * (1 - t) - overshoot),
        Ease.OutElastic => t is 0 or 1 ? t : MathF.Pow(2, -10 * t) * MathF.Sin((t * 10 - 0.75f) * MathF.Tau / 3) + 1,
        Ease.OutBounce => Bounce(t),
        _ => throw new ArgumentOutOfRangeException(nameof(ease)),
    };

    private static float Cube(float x) => x * x * x;

    private static float Bounce(float t)
    {
        const float Height = 7.5625f;
        return t switch
        {
            < 1 / 2.75f => Height * t * t,
            < 2 / 2.75f => Height * Square(t - 1.5f / 2.75f) + 0.75f,
            < 2.5f / 2.75f => Height * Square(t - 2.25f / 2.75f) + 0.9375f,
            _ => Height * Square(t - 2.625f / 2.75f) + 0.984375f,
        };
    }

    private static float Square(float x) => x * x;
}

namespace Festival.Game.TalentShow;

/// <summary>
/// The clock and the score of one play. It is reckoned in thirds of a second by the time that has passed, so the same play
/// brings the same whatever the frames and the speed are.
/// </summary>
public sealed class MiniGameRunner
{
    /// <summary>Seconds of the show.</summary>
    public const int GameDuration = 60;
    public const int FastFactor = 3;

    private const int StepsPerSecond = 3;

    /// <summary>Of a step: sums of frames are never exact.</summary>
    private const double Tolerance = 1e-3;

    private readonly long _fame;
    private double _time;
    private long _steps, _thirds;

    /// <param name="fame">What the first second brings.</param>
    public MiniGameRunner(long fame) => _fame = CurrentScoreGainSpeed = fame;

    public double GameTimeLeft => GameDuration - _time;
    public bool IsTimeRunOut => _time >= GameDuration;
    public long CurrentScore => _thirds / StepsPerSecond;

    /// <summary>Points a second.</summary>
    public long CurrentScoreGainSpeed { get; private set; }

    public int BoostByPlayerCounter { get; private set; }

    /// <returns>Seconds of the show that have passed.</returns>
    public double Run(float realSeconds, bool isFast)
    {
        double step = Math.Min(GameTimeLeft, (double)realSeconds * (isFast ? FastFactor : 1));
        _time += step;
        long steps = (long)(_time * StepsPerSecond + Tolerance);
        _thirds += (steps - _steps) * CurrentScoreGainSpeed;
        _steps = steps;
        return step;
    }

    /// <summary>Applause. Each clap adds the same share of the first speed.</summary>
    public void BoostScoreByPlayer()
    {
        BoostByPlayerCounter++;
        CurrentScoreGainSpeed += (long)MathF.Floor(_fame * TheVocalSystemConfig.Instance.ScoreGainSpeedBoostPercent);
    }
}

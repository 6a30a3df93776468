namespace Festival.Game.TalentShow;

/// <summary>A star of the result: it pops up in its turn.</summary>
public sealed class TheVocalMiniGameResultStar : Component
{
    public Sequence AnimIn = null!;
    public Sequence ParticleExplo = null!;

    private Tween? _wait;

    public void Play(bool isWon, float delay, AudioClipName sound)
    {
        _wait?.Kill();
        Object.SetActive(false);
        if (isWon)
            _wait = Tween.Delay(delay, () => Pop(sound), unscaled: true);
    }

    private void Pop(AudioClipName sound)
    {
        Object.SetActive(true);
        AnimIn.Restart();
        ParticleExplo.Restart();
        AudioManager.PlaySound(sound);
    }
}

namespace Festival.Game.Presentation;

/// <summary>Something to be heard.</summary>
public sealed class SoundCue : Cue
{
    [ContentName("sound")]
    public string Sound = "";

    private AudioClip? _clip;

    protected override void Prepare(Timeline line) => _clip = Assets.Load<AudioClip>(Sound);

    protected override void Begin(Timeline line)
    {
        if (!line.IsJumping)
            AudioManager.PlaySound(_clip);
    }
}

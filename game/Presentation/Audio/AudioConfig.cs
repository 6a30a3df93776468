namespace Festival.Game.Presentation;

/// <summary>Which clip answers to which name, and how far and how fast sounds fade.</summary>
public sealed class AudioConfig
{
    public static AudioClip? GetAudioClip(AudioClipName name) => Assets.Load<AudioClip>(name.ToString());
}

namespace Festival.Game.Presentation;

/// <summary>What <see cref="AudioManager"/> remembers in one game.</summary>
internal sealed class AudioManagerState
{
    public readonly AudioSourcePool Pool = new();
    public readonly List<AudioBgmLayerState> BgmLayers = new(10);
    public readonly List<AudioSourceState> SoundStates = new(10);
    public readonly List<AudioSourceState> EndingStates = [];
    public readonly HashSet<string> MuteTags = [];
    public readonly HashSet<string> AllowedTags = [];
    public double LastStart = -1;
    public int Repeats;
    public bool IsPlayStagePerformRun;
    public bool IsNight;
    public string? DaySong;
    public bool IsSecondSong;
}

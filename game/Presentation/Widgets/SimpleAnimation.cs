using System.Collections;

namespace Festival.Game.Presentation;

public enum WrapMode { Once, Loop, PingPong }

/// <summary>A clip that callers know by name, and the motion of the theme that it plays.</summary>
public sealed class AnimationClipInfo
{
    public string PlayName = "";
    public string Clip = "";

    public float Duration => Sequence.Duration;
    internal Sequence Sequence { get; set; } = null!;
}

/// <summary>Plays the named clips of its object, one at a time. A running clip can turn round where it stands.</summary>
public sealed class SimpleAnimation : Component
{
    public List<AnimationClipInfo> Clips = [];

    /// <summary>Played whenever the object is switched on.</summary>
    public string? AutoPlayClip;

    /// <summary>Goes on while the game is paused.</summary>
    public bool UseRealTime = true;
    public float Speed = 1;
    public WrapMode DefaultWrapMode;

    private Routine? _steps;

    /// <summary>A clip has ended, was stopped, or gives way to another one.</summary>
    public Action<AnimationClipInfo>? OnClipEnd { get; set; }

    public AnimationClipInfo? CurrentClip { get; private set; }

    /// <summary>Seconds into the clip.</summary>
    public float CurrentClipTime { get; private set; }
    public WrapMode CurrentWrapMode { get; private set; }
    public bool CurrentForwardPlay { get; set; }
    public bool IsPlaying => _steps is { IsRunning: true };

    /// <param name="forward">Named for the clip that is playing, it only turns it round.</param>
    public void Play(string playName, bool? forward = null, WrapMode? wrapMode = null)
    {
        if (Find(playName) is not { } clip)
        {
            Log.Error($"播放动画失败，找不到动画片段，playName:{playName}");
            return;
        }
        if (!Object.IsActive)
            return;
        if (forward is { } direction && CurrentClip == clip)
        {
            CurrentForwardPlay = direction;
            return;
        }
        EndClip();
        CurrentClip = clip;
        CurrentForwardPlay = forward ?? true;
        CurrentWrapMode = wrapMode ?? DefaultWrapMode;
        Show(CurrentForwardPlay ? 0 : clip.Sequence.Duration);
        Resume();
    }

    public void ForwardPlay(string playName, WrapMode? wrapMode = null) => Play(playName, true, wrapMode);
    public void BackwardPlay(string playName, WrapMode? wrapMode = null) => Play(playName, false, wrapMode);

    public void Stop(bool withEndCallBack = true)
    {
        _steps?.Stop();
        EndClip(withEndCallBack);
    }

    /// <summary>Stands still; <see cref="Resume"/> goes on from there.</summary>
    public void Pause() => _steps?.Stop();

    public void Resume()
    {
        if (CurrentClip != null && !IsPlaying)
            _steps = StartRoutine(Steps());
    }

    /// <summary>Shows the beginning of a clip without playing it.</summary>
    public void SampleAnimationFirstFrame(string playName) => Sample(playName, isLast: false);
    public void SampleAnimationLastFrame(string playName) => Sample(playName, isLast: true);

    protected override void Awake()
    {
        foreach (var clip in Clips)
            clip.Sequence = Sequence.On(Object, clip.Clip);
    }

    protected override void OnEnable()
    {
        if (AutoPlayClip != null)
            Play(AutoPlayClip);
    }

    protected override void OnDisable() => Stop();

    private IEnumerator Steps()
    {
        yield return null;
        while (CurrentClip is { } clip && Advance(clip.Sequence.Duration))
            yield return null;
    }

    /// <returns>False when the clip is over.</returns>
    private bool Advance(float length)
    {
        float step = (UseRealTime ? Time.UnscaledDelta : Time.Delta) * Speed;
        float time = CurrentClipTime + (CurrentForwardPlay ? step : -step);
        bool isOver = time < 0 || time > length;
        if (isOver && CurrentWrapMode == WrapMode.PingPong)
        {
            CurrentForwardPlay = time < 0;
            time = time < 0 ? -time : 2 * length - time;
        }
        else if (isOver && CurrentWrapMode == WrapMode.Loop)
            time = time < 0 ? length : 0;
        Show(Math.Clamp(time, 0, length));
        if (!isOver || CurrentWrapMode != WrapMode.Once)
            return true;
        Stop();
        return false;
    }

    private void Show(float time)
    {
        CurrentClipTime = time;
        CurrentClip!.Sequence.Time = time;
    }

    // Gone before anybody hears of it: they may play the next clip, or switch the object off.
    private void EndClip(bool withEndCallBack = true)
    {
        var ended = CurrentClip;
        CurrentClip = null;
        if (ended != null && withEndCallBack)
            OnClipEnd?.Invoke(ended);
    }

    private AnimationClipInfo? Find(string playName) => Clips.Find(clip => clip.PlayName == playName);

    private void Sample(string playName, bool isLast)
    {
        if (Find(playName) is { } clip)
            clip.Sequence.Time = isLast ? clip.Sequence.Duration : 0;
        else
            Log.Error($"采样动画{(isLast ? "最后一" : "第一")}帧失败，找不到动画片段，playName:{playName}");
    }
}

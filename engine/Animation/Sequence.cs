namespace Festival.Engine;

/// <summary>
/// Plays an authored animation on its object and what lies below. An object that is neither widget nor has a place of its
/// own in the template, <c>&lt;sequence name="AnimIn" motion="pop" /&gt;</c>, animates the one it stands in.
/// Without tracks it is over as soon as it is played.
/// </summary>
[TemplateElement("sequence")]
public sealed class Sequence : Component
{
    private SequenceData _data = SequenceData.Empty;
    private SequencePose[]? _poses;
    private float _time;
    private bool _isBackward;

    /// <summary>At the natural end in either direction and after <see cref="Complete"/>; never after <see cref="Kill"/> or <see cref="Reset"/>.</summary>
    public event Action? Completed;

    /// <summary>The name of a motion of the theme.</summary>
    [ContentName("motion")]
    public string? Motion
    {
        get;
        set
        {
            field = value;
            Data = value == null ? SequenceData.Empty : Theme.Current.FindMotion(value) ?? SequenceData.Empty;
        }
    }

    public SequenceData Data
    {
        get => _data;
        set => (_data, _poses) = (value, null);
    }

    /// <summary>Below 1: for ever.</summary>
    public int Loops { get; set; } = 1;

    /// <summary>Every second turn runs backwards.</summary>
    public bool Yoyo { get; set; }

    /// <summary>Stands still while the game is paused.</summary>
    public bool IsScaled { get; set; }

    /// <summary>Begins whenever its object is switched on.</summary>
    public bool AutoPlay { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>One turn, in seconds.</summary>
    public float Duration => _data.Duration;

    /// <summary>Seconds into the animation. Setting it shows that moment without playing.</summary>
    public float Time
    {
        get => _time;
        set
        {
            _time = value;
            Pose();
        }
    }

    /// <summary>The same from 0 to 1.</summary>
    public float Progress
    {
        get => Duration > 0 ? _time / Duration : 1;
        set => Time = value * Duration;
    }

    /// <summary>Gives an object an animation of the theme.</summary>
    public static Sequence On(SceneObject target, string motion)
    {
        var sequence = target.AddComponent<Sequence>();
        sequence.Motion = motion;
        return sequence;
    }

    /// <summary>Goes on from where it stands.</summary>
    public void Play() => Start(_time, isBackward: false);

    /// <summary>Plays from the start.</summary>
    public void Restart() => Start(0, isBackward: false);

    /// <summary>Plays back from where it stands, or from the end when it stands at the start.</summary>
    public void PlayBackward() => Start(_time > 0 ? _time : Duration, isBackward: true);

    /// <summary>Ends it; everything stays where it is.</summary>
    public void Kill()
    {
        IsPlaying = false;
        _time = 0;
    }

    /// <summary>Ends it and puts everything back where it stood before.</summary>
    public void Reset()
    {
        Kill();
        var poses = _poses ?? [];
        for (int i = 0; i < poses.Length; i++)
            poses[i].Reset(_data.Tracks[i].Property);
    }

    /// <summary>Jumps to the end.</summary>
    public void Complete()
    {
        IsPlaying = false;
        Time = _isBackward || Yoyo && Loops % 2 == 0 ? 0 : Duration;
        Completed?.Invoke();
    }

    protected override void OnEnable()
    {
        if (AutoPlay)
            Restart();
    }

    protected override void OnDestroy() => IsPlaying = false;

    internal void Step(float delta, float unscaledDelta)
    {
        float step = IsScaled ? delta : unscaledDelta;
        _time += _isBackward ? -step : step;
        if (Loops < 1 && _time > 2 * Duration)
            _time -= 2 * Duration;
        float whole = Loops < 1 ? float.PositiveInfinity : Duration * Loops;
        if (_isBackward ? _time <= 0 : _time >= whole)
            Complete();
        else
            Pose();
    }

    private void Start(float time, bool isBackward)
    {
        _isBackward = isBackward;
        Time = time;
        if (Duration <= 0)
        {
            Complete();
            return;
        }
        if (!IsPlaying)
            Session.Current.Get<SequenceRunner>().Add(this);
        IsPlaying = true;
    }

    private void Pose()
    {
        var poses = _poses ??= FindPoses();
        float time = _time;
        if (time > Duration && Duration > 0 && Loops != 1)
        {
            int turn = (int)(time / Duration);
            time -= turn * Duration;
            if (Yoyo && turn % 2 == 1)
                time = Duration - time;
        }
        for (int i = 0; i < poses.Length; i++)
        {
            var track = _data.Tracks[i];
            // A later track of the same property leaves it alone until its own time has come.
            if (time >= track.Start || IsFirst(i))
                poses[i].Set(track.Property, track.At(time));
        }
    }

    private bool IsFirst(int index)
    {
        for (int i = 0; i < index; i++)
            if (_data.Tracks[i].Property == _data.Tracks[index].Property && _data.Tracks[i].Part == _data.Tracks[index].Part)
                return false;
        return true;
    }

    private SequencePose[] FindPoses()
    {
        var root = Object.Widget == null && Object.Parent?.Widget != null ? Object.Parent : Object;
        var poses = new SequencePose[_data.Tracks.Count];
        for (int i = 0; i < poses.Length; i++)
        {
            string? part = _data.Tracks[i].Part;
            var target = part == null ? root : root.Find(part) ?? throw new InvalidOperationException($"{root.Path} has no part {part} to animate.");
            poses[i] = Session.Current.Get<SequenceRunner>().FindPose(target);
        }
        return poses;
    }
}

namespace Festival.Game.Presentation;

/// <summary>The sounds that belong to places of the map, switched by where the camera looks; and the murmur of a crowd.</summary>
public sealed class AudioInSceneManager
{
    private const float CheckInterval = 0.3f;
    private static readonly Vector3 OutOfEarshot = new(1e6f);

    private readonly List<AudioPlayInScene> _emitters = [];
    private SoundHandle _crowd;
    private bool _isCrowdHeard;
    private float _sinceCheck;
    private bool _isInited;

    /// <summary>The ears of the player, if the open map has any.</summary>
    public SceneObject? AudioListenerTrans => Session.Current.Get<AudioOutput>().Listener?.Object;

    /// <summary>The player is at the map, rather than in a theatre or abroad.</summary>
    public static bool IsMapHeard => App.Instance.MainCamera.Layers == SimManager.CullingMask && !AudioManager.IsMusicFromElsewhere;

    /// <summary>Where the player hears the map from.</summary>
    public Vector3? Ear => IsMapHeard ? AudioListenerTrans?.Position : OutOfEarshot;

    /// <summary>Where visitors and vehicles are: told by whoever moves them.</summary>
    public Func<IReadOnlyList<Vector3>> Visitors { get; set; } = static () => [];
    public Func<IReadOnlyList<Vector3>> Vehicles { get; set; } = static () => [];

    public void Init()
    {
        _emitters.Clear();
        foreach (var scene in Session.Current.World.Scenes)
            scene.Root.GetComponentsInChildren(_emitters, includeInactive: true);
        foreach (var emitter in _emitters)
            emitter.Init(AudioListenerTrans?.Position.Y ?? 0);
        if (_isInited)
            return;
        _isInited = true;
        MessageSystem.Register<AudioManager.AllSoundStopEvent>(OnAllSoundMute);
    }

    public void Update()
    {
        if (_emitters.Count == 0)
            return;
        if (App.Instance.UIManager.IsPageOpen(UIPageId.DevZoneBuildPage) || App.Instance.UIManager.IsPageOpen(UIPageId.DevZoneUpgradePage))
        {
            _sinceCheck = -CheckInterval;
            return;
        }
        _sinceCheck += Time.UnscaledDelta;
        if (_sinceCheck < CheckInterval || Ear is not { } ear)
            return;
        _sinceCheck = 0;
        CheckCrowd(ear);
        foreach (var emitter in _emitters)
            emitter.Check(ear);
    }

    public void Clear()
    {
        foreach (var emitter in _emitters)
            if (emitter.IsTriggered)
                emitter.StopSoundOrBGM();
        _emitters.Clear();
        _sinceCheck = 0;
        AudioManager.MuteSound(_crowd);
        _isCrowdHeard = false;
    }

    private void OnAllSoundMute(AudioManager.AllSoundStopEvent e)
    {
        foreach (var emitter in _emitters)
            emitter.OnSoundMute();
        _isCrowdHeard = false;
    }

    private void CheckCrowd(Vector3 ear)
    {
        if (!AudioManager.IsSoundEnabled)
            return;
        bool isNear = IsCrowdNear(ear);
        if (isNear == _isCrowdHeard)
            return;
        _isCrowdHeard = isNear;
        float fadeTime = AudioConfig.Instance.CrowedSoundFadeTime;
        if (!isNear)
        {
            AudioManager.MuteSound(_crowd, fadeTime);
            return;
        }
        if (!AudioManager.IsSoundExist(_crowd))
        {
            _crowd = AudioManager.PlaySound(AudioClipName.Crowed, loop: true, isAutoRecycle: false);
            AudioManager.MuteSound(_crowd);
        }
        AudioManager.UnMuteSound(_crowd, fadeInTime: fadeTime);
    }

    private bool IsCrowdNear(Vector3 ear)
    {
        int missing = AudioConfig.Instance.CrowedSoundPlayCondition;
        var visitors = Visitors();
        for (int i = 0; i < visitors.Count && missing > 0; i++)
            if (GameUtility.GroundDistance(visitors[i], ear) < AudioConfig.Instance.CrowedSoundDistance)
                missing--;
        return missing <= 0;
    }
}

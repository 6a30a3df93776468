namespace Festival.Game.Musicians;

/// <summary>The musician of the page, live: plays, and is glad about every step forward. Duos come as a duo.</summary>
public sealed class RTGroupMusicianInfo : RTRecordingGroup
{
    private const float DuoDistance = 1.1f, MaxWidth = 2.3f, MaxHeight = 2.35f, Turn = 0.28f, GreetingSeconds = 1.6f, JoySeconds = 1.5f;

    public SceneObject Stand = null!;
    public BlobRenderer Shadows = null!;
    public SceneObject LevelUpEffect = null!;
    public SceneObject RankUpEffect = null!;

    private readonly List<MusicianActor> _actors = [];
    private float _secondsUntilPlaying;

    public override RTRecordingGroupID GroupID => RTRecordingGroupID.MusicianInfo;

    /// <param name="isInvited">Greets and plays although he is still to be found.</param>
    /// <param name="triedOn">Clothes that he doesn't own.</param>
    public void AddMusicianActor(MusicianModel musician, bool isInvited = false, MusicianSkinItem? triedOn = null)
    {
        RemoveMusicianActor();
        var ids = triedOn?.ActorsId ?? musician.ActorsIdList;
        for (int i = 0; i < ids.Count; i++)
        {
            var actor = MusicianActor.Create(ids[i], Stand, isNear: true);
            actor.Object.LocalPosition = new((i - (ids.Count - 1) / 2f) * DuoDistance, 0, 0);
            actor.Object.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Turn);
            _actors.Add(actor);
        }
        FitIntoPicture();
        _secondsUntilPlaying = 0;
        if (musician.IsUnlocked || isInvited)
            React("wave", GreetingSeconds, fadeSeconds: 0);
    }

    public void RemoveMusicianActor()
    {
        foreach (var actor in _actors)
            actor.Object.Destroy();
        _actors.Clear();
    }

    public void OnMusicianUpgrade(bool isRankUp)
    {
        React(isRankUp ? "tada" : "cheer", JoySeconds);
        foreach (var particles in (isRankUp ? RankUpEffect : LevelUpEffect).GetComponentsInChildren<Particles>())
            particles.Play();
    }

    protected override void Update()
    {
        if (_secondsUntilPlaying > 0 && (_secondsUntilPlaying -= Time.Delta) <= 0)
            Play(PlayCue.Own);
    }

    /// <summary>Choirs are wide, and some hats are high.</summary>
    private void FitIntoPicture()
    {
        float width = _actors.Max(static actor => actor.Figure.Model!.Bounds.Size.X) + (_actors.Count - 1) * DuoDistance;
        float height = _actors.Max(static actor => actor.Figure.Model!.Bounds.Size.Y);
        float scale = Math.Min(1, Math.Min(MaxWidth / width, MaxHeight / height));
        Stand.LocalScale = new(scale);
        Shadows.Clear();
        foreach (var actor in _actors)
            Shadows.Add(actor.Object.Position - new Vector3(0, 0.13f, 0), new(0.5f * scale, 0.4f * scale));
    }

    private void React(string clip, float seconds, float fadeSeconds = 0.15f)
    {
        _secondsUntilPlaying = seconds;
        Play(clip, fadeSeconds);
    }

    private void Play(string clip, float fadeSeconds = 0.25f)
    {
        foreach (var actor in _actors)
            actor.PlayAnim(clip, fadeSeconds);
    }
}

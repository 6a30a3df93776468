using System.Collections;

namespace Festival.Game.Shows;

/// <summary>The musicians on a stage: they come on before their show, play, take their bows and go.</summary>
public sealed class StageBand : Component
{
    /// <summary>Between two who come on, and before the first when others have to leave.</summary>
    private const float Pause = 0.7f, ChangeOver = 2.4f;

    /// <summary>Between two reactions of the audience, and the shares of it that move and that show an emoji.</summary>
    private const float CueSeconds = 9, Reactions = 0.6f, Emojis = 0.12f;

    private static readonly Vector2 ShadowSize = new(0.57f);
    private static readonly string[] ShowCinematicRootName = ["演出中心点1", "演出中心点2", "演出中心点3", "演出中心点4"];

    /// <summary>What the audience does in turn while somebody plays: a part of it dances, cheers or waves, and some show what they feel.</summary>
    private static readonly (string Animation, ShowSequenceEmojiType Emoji)[] Cues =
    [
        ("dance", ShowSequenceEmojiType.Note), ("cheer", ShowSequenceEmojiType.Heart), ("wave", ShowSequenceEmojiType.Happy), ("dance", ShowSequenceEmojiType.Rock),
    ];

    public SceneObject Backstage = null!;
    public SceneObject Wings = null!;

    private readonly List<StageMusician> _musicians = [];
    private BlobRenderer _shadows = null!;
    private int _stageId;
    private ShowAction? _show;
    private ShowPhase _phase;
    private Routine? _conducting;

    protected override void Awake() => _shadows = Object.AddComponent<BlobRenderer>();

    protected override void Start() => _stageId = Object.GetComponentInParent<DevZone>()!.DevZoneId;

    protected override void Update()
    {
        if (!App.Instance.ShowScheduleManager.GetstageActionRunnersData(_stageId, out var stage))
            return;
        var show = stage.NextAction.CurrPhase == ShowPhase.PeopleEntering ? stage.NextAction : stage.CurrentAction;
        if (show == _show && show.CurrPhase == _phase)
            return;
        bool isLate = _show == null;
        (_show, _phase) = (show, show.CurrPhase);
        Follow(show.IsShowSkip ? ShowPhase.Closed : show.CurrPhase, isLate);
    }

    protected override void LateUpdate()
    {
        _musicians.RemoveAll(static musician => !musician.Exists());
        _shadows.Clear();
        foreach (var musician in _musicians)
            if (musician.IsInSight)
                _shadows.Add(musician.Object.Position, ShadowSize);
    }

    private void Follow(ShowPhase phase, bool isLate)
    {
        _conducting?.Stop();
        switch (phase)
        {
            case ShowPhase.PeopleEntering:
                ChangeMusicians(isLate);
                break;
            case ShowPhase.Running:
                ChangeMusicians(isLate: true);
                foreach (var musician in _musicians)
                    musician.PlayMusic();
                _conducting = StartRoutine(Conduct());
                break;
            case ShowPhase.PeopleLeaving:
                foreach (var musician in _musicians)
                    musician.TakeBows();
                break;
            default:
                foreach (var musician in _musicians)
                    musician.Leave();
                break;
        }
    }

    private IEnumerator Conduct()
    {
        for (int i = 0; ; i++)
        {
            yield return new WaitForSeconds(CueSeconds);
            var (animation, emoji) = Cues[i % Cues.Length];
            MessageSystem.Send(new ShowSequenceCrowdActionEvent(_stageId, true, emoji, Emojis, new(0, 3), true, animation, Reactions, new(0, 1.5f)));
        }
    }

    /// <summary>Whoever plays on stays; the others make room.</summary>
    private void ChangeMusicians(bool isLate)
    {
        var musicians = _show!.MusicianIdList;
        float delay = 0;
        foreach (var musician in _musicians)
        {
            if (musicians.ElementAtOrDefault(musician.Slot) == musician.MusicianId)
            {
                musician.Stay();
                continue;
            }
            musician.Leave();
            delay = ChangeOver;
        }
        int count = _musicians.Count;
        for (int slot = 0; slot < musicians.Count; slot++)
        {
            int id = musicians[slot];
            if (id == ScheduleGroupArchive.EmptySlot || _musicians.Exists(musician => musician.Slot == slot && musician.MusicianId == id))
                continue;
            var actors = App.Instance.MusicianManager.GetMusicianModel(id)?.DefaultActorsIdList ?? [];
            for (int i = 0; i < actors.Count; i++, delay += Pause)
                Add(slot, id, actors[i], place: i - (actors.Count - 1) / 2f, isLate ? null : delay);
        }
    }

    private void Add(int slot, int musicianId, int actorId, float place, float? delay)
    {
        var anchor = Object.Find(ShowCinematicRootName.ElementAtOrDefault(slot) ?? "") ?? Object;
        var figure = new SceneObject($"Musician{musicianId}", Object) { Layer = SimManager.Layer };
        var musician = figure.AddComponent<StageMusician>();
        musician.Init(slot, musicianId, TableManager.Tables.TbMusicianActor.Get(actorId).PrefabPath, anchor, place, [Backstage.LocalPosition, Wings.LocalPosition]);
        _musicians.Add(musician);
        if (delay is { } seconds)
            musician.Enter(seconds);
        else
            musician.Stay();
    }
}

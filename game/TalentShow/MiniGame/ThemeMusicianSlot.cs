using System.Collections;

namespace Festival.Game.TalentShow;

/// <summary>A musician's place in the theatre. The set that is up says where it is: its mark has the same name.</summary>
public sealed class ThemeMusicianSlot : Component
{
    private const string Entrance = "talentEnter", Bow = "bow", Idle = "idle";

    public SceneObject SlotUIRoot = null!;
    public SceneObject FloatingSlotUIRoot = null!;

    /// <summary>Two footprints on the floor.</summary>
    public SceneObject SlotShadow = null!;

    /// <summary>So far in front that whoever has something of his own does it here.</summary>
    public bool IsVitalSlot;

    private MusicianActor? _actor;
    private TheVocalActorSequence? _sequence;

    public MusicianModel? Musician { get; private set; }

    /// <param name="isHere">He has waited for the player; otherwise he drops in from above.</param>
    public void LoadActor(MusicianModel musician, bool isHere = false)
    {
        DisposeActor();
        Musician = musician;
        _actor = MusicianActor.Create(musician.ActorsIdList[0], Object, isNear: true);
        _actor.Figure.IsUnscaled = true;
        if (isHere)
            _actor.PlayAnim(Idle);
        else
            Play(Entrance);
        SlotShadow.SetActive(false);
    }

    public void DisposeActor()
    {
        EndSequence();
        _actor?.Object.Destroy();
        (_actor, Musician) = (null, null);
        SlotShadow.SetActive(true);
    }

    /// <summary>Plays, and what happens while one does.</summary>
    /// <param name="mishap">Called as something goes wrong, with its sound.</param>
    public void Perform(string sequence, Action<ThemeMusicianSlot, string> mishap)
    {
        Play(sequence);
        foreach (var cue in _sequence!.Cues.OfType<SoundCue>().ToList())
            _sequence.Cues.Add(new CallCue { At = cue.At, Do = () => mishap(this, cue.Sound) });
    }

    /// <summary>Whatever has happened, everybody is back and bows.</summary>
    public void TakeBow()
    {
        EndSequence();
        if (_actor.Exists())
            StartRoutine(BowAndWait(_actor));
    }

    private static IEnumerator BowAndWait(MusicianActor actor)
    {
        actor.PlayAnim(Bow);
        yield return new WaitForRealSeconds(Assets.Load<Clip>(Bow)!.Seconds);
        if (actor.Exists())
            actor.PlayAnim(Idle);
    }

    private void Play(string sequence)
    {
        EndSequence();
        _sequence = Assets.Load<Template>(sequence)!.Create<TheVocalActorSequence>(Object);
        _sequence.Object.SetLayerRecursively(Object.Layer);
        _sequence.BindActorOnTrack(_actor!);
        _sequence.Play();
    }

    private void EndSequence()
    {
        if (_sequence.Exists())
        {
            _sequence.Stop();
            _sequence.Object.Destroy();
        }
        _sequence = null;
        if (_actor.Exists())
            (_actor.Object.LocalPosition, _actor.Object.LocalRotation, _actor.Object.LocalScale, _actor.Figure.ShowsThings) = (default, Quaternion.Identity, Vector3.One, true);
    }
}

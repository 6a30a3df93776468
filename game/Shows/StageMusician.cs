using System.Collections;

namespace Festival.Game.Shows;

/// <summary>One figure on a stage.</summary>
public sealed class StageMusician : Component
{
    /// <summary>Musicians are larger than life: one has to know them from the other end of the meadow.</summary>
    private const float Size = 1.3f;
    private const float WalkSpeed = 2.2f * Size, TurnSpeed = 9;

    /// <summary>Between two figures of one musician.</summary>
    private const float Distance = 1.5f;

    /// <summary>Beats a minute of the clips in which somebody plays.</summary>
    private const float ClipTempo = 100;

    private FigureRenderer _figure = null!;
    private Vector3 _place;
    private float _facing, _turn;
    private Vector3[] _way = [];
    private Routine? _act;
    private bool _isLeaving;

    public int Slot { get; private set; }
    public int MusicianId { get; private set; }

    public bool IsInSight => _figure.Enabled;

    /// <param name="place">Beside the slot's own place, in steps.</param>
    /// <param name="way">From behind the stage to its floor.</param>
    public void Init(int slot, int musicianId, string model, SceneObject anchor, float place, Vector3[] way)
    {
        (Slot, MusicianId, _way) = (slot, musicianId, way);
        _place = anchor.LocalPosition + new Vector3(place * Distance, 0, 0);
        var forward = Vector3.Transform(Vector3.UnitZ, anchor.LocalRotation);
        _facing = MathF.Atan2(forward.X, forward.Z);
        Object.LocalScale = new(Size);
        _figure = Object.AddComponent<FigureRenderer>();
        _figure.Model = Assets.Load<Model>($"{model}-stage") ?? throw new InvalidOperationException($"Musician {musicianId} has no figure {model}.");
        (Object.LocalPosition, _turn) = (_place, _facing);
        Face();
    }

    /// <summary>Comes on and waves.</summary>
    public void Enter(float delaySeconds) => Act(Entrance(delaySeconds));

    public void PlayMusic() => Act(Performance());

    /// <summary>Bows, waves, and goes unless there is more to play.</summary>
    public void TakeBows() => Act(Farewell());

    public void Stay()
    {
        if (_isLeaving || _act is not { IsRunning: true })
            Act(Stand());
    }

    public void Leave()
    {
        if (!_isLeaving)
            Act(Exit());
    }

    private void Act(IEnumerator steps)
    {
        _act?.Stop();
        _isLeaving = false;
        _figure.Pose.Speed = 1;
        _act = StartRoutine(steps);
    }

    private IEnumerator Stand()
    {
        yield return WalkTo(_place);
        yield return TurnTo(_facing);
        _figure.Play("idle");
    }

    private IEnumerator Entrance(float delaySeconds)
    {
        Object.LocalPosition = _way[0];
        _figure.Enabled = false;
        yield return new WaitForSeconds(delaySeconds);
        _figure.Enabled = true;
        foreach (var point in _way)
            yield return WalkTo(point);
        yield return WalkTo(_place);
        yield return TurnTo(_facing);
        _figure.Play("wave");
        yield return new WaitForSeconds(1.6);
        _figure.Play("idle");
    }

    private IEnumerator Performance()
    {
        yield return Stand();
        _figure.Play(_figure.Model!.Clip);
        _figure.Pose.Speed = AudioManager.StageTempo / ClipTempo;
    }

    private IEnumerator Farewell()
    {
        _figure.Play("bow");
        yield return new WaitForSeconds(2.4);
        _figure.Play("wave");
        yield return new WaitForSeconds(1.2);
        yield return Exit();
    }

    private IEnumerator Exit()
    {
        _isLeaving = true;
        for (int i = _way.Length - 1; i >= 0; i--)
            yield return WalkTo(_way[i]);
        Object.Destroy();
    }

    private IEnumerator WalkTo(Vector3 target)
    {
        while (Vector3.Distance(Object.LocalPosition, target) > 0.01f)
        {
            _figure.Play("walk");
            _figure.ShowsThings = false;
            var way = target - Object.LocalPosition;
            Turn(MathF.Atan2(way.X, way.Z));
            Object.LocalPosition += way * MathF.Min(1, WalkSpeed * Time.Delta / way.Length());
            yield return null;
        }
    }

    private IEnumerator TurnTo(float angle)
    {
        while (MathF.Abs(Turn(angle)) > 0.01f)
            yield return null;
        _figure.ShowsThings = true;
    }

    /// <returns>What is left to turn.</returns>
    private float Turn(float angle)
    {
        float left = MathF.IEEERemainder(angle - _turn, MathF.Tau);
        float step = Math.Clamp(left, -TurnSpeed * Time.Delta, TurnSpeed * Time.Delta);
        _turn += step;
        Face();
        return left - step;
    }

    private void Face() => Object.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, _turn);
}

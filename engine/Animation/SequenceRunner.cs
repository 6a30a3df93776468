using System.Runtime.CompilerServices;

namespace Festival.Engine;

/// <summary>Steps all sequences of a game, also those of objects that were switched off: whoever waits for one always gets its end.</summary>
internal sealed class SequenceRunner
{
    private readonly List<Sequence> _playing = [];

    // One for each object: an animation may begin while another has moved it.
    private readonly ConditionalWeakTable<SceneObject, SequencePose> _poses = [];

    public SequenceRunner() => Session.Current.Loop.Add(FramePhase.Animation, Step);

    public void Add(Sequence sequence)
    {
        if (!_playing.Contains(sequence))
            _playing.Add(sequence);
    }

    public SequencePose FindPose(SceneObject target) => _poses.GetValue(target, static target => new SequencePose(target));

    private void Step()
    {
        float delta = Time.Delta, unscaledDelta = Time.UnscaledDelta;
        int count = _playing.Count;
        for (int i = 0; i < count; i++)
            if (_playing[i].IsPlaying)
                Step(_playing[i], delta, unscaledDelta);
        _playing.RemoveAll(static sequence => !sequence.IsPlaying);
    }

    private static void Step(Sequence sequence, float delta, float unscaledDelta)
    {
        try
        {
            sequence.Step(delta, unscaledDelta);
        }
        catch (Exception error)
        {
            sequence.Kill();
            Log.Error($"The animation of {sequence.Object.Path} failed.", error);
        }
    }
}

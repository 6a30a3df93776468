using System.Numerics;

namespace Festival.Engine;

/// <summary>Curves taken one after the other, measured along the way.</summary>
public sealed class SplinePath
{
    private const int StepsPerSpan = 16;

    private readonly List<Vector3> _points = [];
    private readonly List<float> _lengths = [];

    public SplinePath(IReadOnlyList<Spline> splines, in Matrix4x4 place)
    {
        foreach (var spline in splines)
            Add(spline, place);
    }

    public float Length => _lengths.Count == 0 ? 0 : _lengths[^1];
    public int KnotCount { get; private set; }

    /// <summary>Takes another way, in the memory of the old one.</summary>
    public void Follow(Spline spline)
    {
        _points.Clear();
        _lengths.Clear();
        KnotCount = 0;
        Add(spline, Matrix4x4.Identity);
    }

    /// <param name="distance">From the beginning, along the way.</param>
    public Vector3 Evaluate(float distance)
    {
        int next = _lengths.BinarySearch(distance);
        if (next < 0)
            next = ~next;
        if (next == 0 || _points.Count == 1)
            return _points[0];
        if (next == _points.Count)
            return _points[^1];
        float span = _lengths[next] - _lengths[next - 1];
        return Vector3.Lerp(_points[next - 1], _points[next], (distance - _lengths[next - 1]) / span);
    }

    /// <summary>Points at equal distances from the beginning on. The end itself is none of them.</summary>
    public List<Vector3> Sample(float step)
    {
        var samples = new List<Vector3>();
        for (float distance = 0; distance < Length; distance += step)
            samples.Add(Evaluate(distance));
        return samples;
    }

    private void Add(Spline spline, in Matrix4x4 place)
    {
        KnotCount += spline.Knots.Length;
        Add(Vector3.Transform(spline.Knots[0], place));
        for (int span = 0; span + 1 < spline.Knots.Length; span++)
            for (int step = 1; step <= StepsPerSpan; step++)
                Add(Vector3.Transform(spline.Evaluate(span, step / (float)StepsPerSpan), place));
    }

    private void Add(Vector3 point)
    {
        float length = _points.Count == 0 ? 0 : _lengths[^1] + Vector3.Distance(_points[^1], point);
        // The curves of one way mostly meet: the common point counts once.
        if (_points.Count > 0 && length == _lengths[^1])
            return;
        _points.Add(point);
        _lengths.Add(length);
    }
}

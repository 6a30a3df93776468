using System.Numerics;
using Festival.Engine;

namespace Festival.Content.Models;

/// <summary>Lays down the movements of visitors frame by frame.</summary>
internal static class CrowdBaker
{
    private const float FarDetail = 0.6f, DistantGap = 0.24f, LongClipSeconds = 2;
    private const int FrameRate = 20, LongFrameRate = 12;

    public static readonly string[] ClipNames =
        ["walk", "idle", "queue", "sit", "use", "snack", "cheer", "wave", "dance", "danceTwist", "dancePogo", "danceSway", "danceSpin", "danceHeel"];

    public static CrowdModel Bake(ModelWorkshop workshop, string name)
    {
        var near = workshop.MakeFigure(name);
        var far = workshop.MakeFigure(name, FarDetail);
        var clips = ClipNames.Select(clip => Bake(near, workshop.Clips[clip])).ToArray();
        return new(name, [.. near.Parts.Select(part => part.Name)], [.. near.Parts.Select(part => Invert(part.Frame))],
            [Mesh(name, near, clips), Mesh(name + " far", far, clips), Mesh(name + " distant", far, clips, DistantGap)], clips);
    }

    private static CrowdClip Bake(Figure figure, Clip clip)
    {
        int frames = (int)MathF.Ceiling(clip.Seconds * (clip.Seconds > LongClipSeconds ? LongFrameRate : FrameRate));
        var pose = new FigurePose(figure.Parts);
        pose.Play(clip);
        var matrices = new List<Matrix4x4>();
        for (int frame = 0; frame < frames; frame++)
        {
            pose.Time = clip.Seconds * frame / frames;
            pose.Apply();
            for (int part = 0; part < figure.Parts.Length; part++)
                matrices.Add(pose.PlaceOf(part));
        }
        return new(clip.Name, clip.Seconds, frames, [.. matrices]);
    }

    /// <param name="gap">Above 0: only one corner in so much space.</param>
    private static CrowdMesh Mesh(string name, Figure figure, CrowdClip[] clips, float gap = 0)
    {
        var shape = figure.Shape.Where(vertex => vertex.Part > 0);
        if (gap > 0)
            shape = shape.Thin(gap);
        var mesh = new MeshData(name,
            [.. shape.Vertices.Select(vertex => MeshPacker.Convert(vertex) with { Extra = new(vertex.Slot, vertex.Glow) })],
            [.. shape.Indices.Select(index => checked((ushort)index))]);
        var (lowest, highest) = Span(figure, shape, clips);
        return new(mesh, [.. shape.Vertices.Select(vertex => (byte)(vertex.Part - 1))], lowest, highest);
    }

    private static (float Lowest, float Highest) Span(Figure figure, Shape shape, CrowdClip[] clips)
    {
        var (lowest, highest) = (float.MaxValue, float.MinValue);
        var toParts = figure.Parts.Select(part => Invert(part.Frame)).ToArray();
        foreach (var frame in clips.SelectMany(clip => clip.Frames.Chunk(toParts.Length)))
        {
            var moves = toParts.Zip(frame, (bind, place) => bind * place).ToArray();
            foreach (var vertex in shape.Vertices)
            {
                var at = Vector3.Transform(vertex.Position, moves[vertex.Part - 1]);
                lowest = MathF.Min(lowest, MathF.Min(at.X, MathF.Min(at.Y, at.Z)));
                highest = MathF.Max(highest, MathF.Max(at.X, MathF.Max(at.Y, at.Z)));
            }
        }
        return (lowest, highest);
    }

    private static Matrix4x4 Invert(Matrix4x4 matrix) => Matrix4x4.Invert(matrix, out var inverse) ? inverse : throw new InvalidOperationException("A part was scaled to nothing.");
}

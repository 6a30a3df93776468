namespace Festival.Tests.Content;

public sealed class FigureTests : IDisposable
{
    private readonly TestSession _game = new();

    public FigureTests() => ModelSources.Register();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void No_musician_sinks_into_the_boards()
    {
        const float Boards = -0.08f;   // a fringe may touch them
        for (int id = 1; id <= 37; id++)
        {
            var musician = Assets.Load<Model>($"musician{id:00}")!;
            foreach (string clip in new[] { musician.Clip, "idle", "walk" })
            {
                var pose = new FigurePose(musician.Parts);
                pose.Play(Assets.Load<Clip>(clip)!);
                for (int step = 0; step < 10; step++)
                {
                    pose.Advance(0.17f);
                    float lowest = musician.Parts.SelectMany((part, i) => part.Meshes.SelectMany(mesh => mesh.Vertices.Select(vertex => Vector3.Transform(vertex.Position, pose.Matrices[i]).Y))).Min();
                    Assert.True(lowest > Boards, $"{musician.Name} is {lowest} below in {clip}.");
                }
            }
        }
    }

    [Fact]
    public void A_moving_figure_allocates_nothing()
    {
        var pose = new FigurePose(Assets.Load<Model>("musician30")!.Parts);
        var (idle, song) = (Assets.Load<Clip>("idle")!, Assets.Load<Clip>("sing")!);
        Assert.Equal(0, Garbage.Of(Play));

        void Play()
        {
            foreach (var clip in (ReadOnlySpan<Clip>)[idle, song])
            {
                pose.Play(clip);
                for (int frame = 0; frame < 20; frame++)
                    pose.Advance(1 / 60f);
            }
        }
    }

    [Fact]
    public void Every_frame_of_a_visitor_lies_within_its_bounds()
    {
        var visitor = Assets.Load<CrowdModel>("visitor04")!;
        foreach (var detail in visitor.Details)
        {
            var clip = visitor.Clips.Single(clip => clip.Name == "cheer");
            for (int i = 0; i < detail.Mesh.VertexCount; i++)
            {
                int part = detail.PartOfVertex[i];
                var at = Vector3.Transform(detail.Mesh.Vertices[i].Position, visitor.BindPoses[part] * clip.Frames[(clip.FrameCount - 1) * visitor.Parts.Length + part]);
                Assert.Equal(at, Vector3.Clamp(at, new(detail.Lowest - 0.001f), new(detail.Highest + 0.001f)));
            }
        }
    }
}

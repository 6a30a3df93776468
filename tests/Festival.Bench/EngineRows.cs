using System.Numerics;
using Festival.Engine;
using Festival.Testing;

namespace Festival.Bench;

/// <summary>
/// Times the start of an engine session with its first frame, then single frames of a session that
/// stays open.
/// </summary>
internal sealed class EngineRows : BenchRows
{
    public static void Boot()
    {
        using var game = new TestSession();
        game.Frame();
    }

    protected override void Measure()
    {
        Row("Engine boot", Boot);

        using var game = new TestSession();
        Row("Frame, nothing in it", () => game.Frame());
        // Added only after the empty frame has been timed, as both rows use the same session.
        for (int i = 0; i < 1000; i++)
            new SceneObject("Mover", game.Session.World.Persistent.Root).AddComponent<Mover>();
        Row("Frame, 1,000 moving objects", () => game.Frame());
    }

    private sealed class Mover : Component
    {
        protected override void Update() => Object.LocalPosition += new Vector3(Time.Delta, 0, 0);
    }
}

using System.Collections;

namespace Festival.Game.Sim;

/// <summary>Draws the new look of a facility while it shoots up out of the ground. The map takes over when it stands.</summary>
public sealed class PieceGrowth : Renderer
{
    /// <summary>Seconds before the end of the motion at which it stands still.</summary>
    private const float Rest = 0.05f;

    private readonly Material _material = new(ShaderProgram.Load("map"));
    private Model? _look;

    internal IEnumerator Grow(Model look)
    {
        _look = look;
        DayNightManager.Current?.Light.ShineOn(_material);
        var animation = Object.GetComponentInParent<SimpleAnimation>()!;
        animation.Play(DevZone.FacilityUpgradeAnimName);
        while (animation.CurrentClip is { } clip && animation.CurrentClipTime < clip.Duration - Rest)
            yield return null;
    }

    public override void Draw(RenderPass pass, in CameraView view)
    {
        var world = Object.WorldMatrix;
        if (_look == null || !view.CanSee(_look.Bounds.Transform(world)))
            return;
        Draw(_look.Ground, pass, world);
        Draw(_look.Things, pass, world);
        foreach (var mover in _look.Movers)
            Draw(mover.Meshes, pass, world);
    }

    private void Draw(MeshData[] meshes, RenderPass pass, in Matrix4x4 world)
    {
        foreach (var mesh in meshes)
            pass.Draw(mesh, _material, world);
    }
}

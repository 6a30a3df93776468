namespace Festival.Engine;

/// <summary>All cameras of a game and what they can see. Fills one pass for each camera.</summary>
public sealed class Cameras
{
    private readonly List<Camera> _cameras = [];
    private readonly List<VirtualCamera> _virtualCameras = [];
    private readonly List<Renderer> _renderers = [];

    public Cameras() => Session.Current.Loop.Add(FramePhase.Draw, Draw);

    internal void Add(Camera camera) => _cameras.Add(camera);
    internal void Remove(Camera camera) => _cameras.Remove(camera);
    internal void Add(VirtualCamera camera) => _virtualCameras.Add(camera);
    internal void Remove(VirtualCamera camera) => _virtualCameras.Remove(camera);
    internal void Remove(Renderer renderer) => _renderers.Remove(renderer);

    internal void Add(Renderer renderer)
    {
        int at = _renderers.Count;
        while (at > 0 && _renderers[at - 1].Order > renderer.Order)
            at--;
        _renderers.Insert(at, renderer);
    }

    internal VirtualCamera? FindLeader(uint layers)
    {
        VirtualCamera? leader = null;
        foreach (var camera in _virtualCameras)
            if (IsIn(layers, camera.Object.Layer) && (leader == null || camera.Priority >= leader.Priority))
                leader = camera;
        return leader;
    }

    private void Draw()
    {
        foreach (var camera in _cameras)
            Draw(camera);
    }

    private void Draw(Camera camera)
    {
        var view = new CameraView(camera);
        var pass = Session.Current.Graphics.AddPass(camera.Name, camera.Priority + (camera.Target != null ? RenderOrder.Textures : RenderOrder.World));
        pass.Target = camera.Target;
        pass.Viewport = camera.Target != null ? camera.Viewport : Session.Current.Screen.ShareOf(camera.Frame);
        pass.ViewProjection = view.ViewProjection;
        pass.ClearColor = camera.ClearColor;
        pass.ClearsDepth = true;
        pass.Eye = view.Backward;
        pass.Values = camera.Light.Values;
        foreach (var renderer in _renderers)
            if (IsIn(camera.Layers, renderer.Object.Layer))
                Draw(renderer, pass, view);
    }

    private static void Draw(Renderer renderer, RenderPass pass, in CameraView view)
    {
        try
        {
            renderer.Draw(pass, view);
        }
        catch (Exception error)
        {
            Log.Error($"{renderer.Object.Path} could not be drawn.", error);
        }
    }

    private static bool IsIn(uint layers, int layer) => (layers >> layer & 1) != 0;
}

namespace Festival.Game.Sim;

/// <summary>Lets a building shine while the player looks at it on its page: a breathing copy of its meshes, just in front of it.</summary>
public static class ModelHighlightPreview
{
    /// <summary>How far the copy stands nearer to the camera.</summary>
    private const float Lift = 0.15f;

    private static Highlight State => Session.Current.Get<Highlight>();

    public static void Init()
    {
        var color = GameUiConfig.Instance.ModelHighlightColor;
        State.Material.Values.Set("tint", new Vector4(color.R, color.G, color.B, 255) / 255);
    }

    public static void Show(SceneObject previewTarget, bool isHideLast)
    {
        var state = State;
        if (!state.Copies.TryGetValue(previewTarget, out var copy))
        {
            var holders = previewTarget.GetComponentsInChildren<IMeshHolder>(includeInactive: true);
            if (holders.Count == 0)
                return;
            state.Copies[previewTarget] = copy = new(previewTarget, holders, Root, state.Material);
        }
        if (isHideLast)
            state.Current?.Root.SetActive(false);
        state.Current = copy;
        copy.Root.SetActive(true);
        copy.Follow(App.Instance.MainCamera.Leader?.Object.Forward * -Lift ?? Vector3.Zero);
        Breathe();
    }

    /// <summary>A building that has grown meanwhile shines as it looks now.</summary>
    public static void Update()
    {
        if (State.Current is { Root.ActiveSelf: true } current)
            current.TakeMeshes();
    }

    public static void HideAll()
    {
        foreach (var copy in State.Copies.Values)
            copy.Root.SetActive(false);
        State.Breath?.Kill();
    }

    /// <summary>For a new map.</summary>
    public static void Resets()
    {
        HideAll();
        foreach (var copy in State.Copies.Values)
            copy.Root.Destroy();
        State.Copies.Clear();
        State.Current = null;
    }

    private static SceneObject Root => State.Root ??= new SceneObject("ModelHighlightPreviewRoot", Session.Current.World.Persistent.Root);

    private static void Breathe()
    {
        var (state, config) = (State, GameUiConfig.Instance);
        state.Breath?.Kill();
        state.Breath = Tween.Float(config.ModelHighlightColor.A / 255f, config.ModelHighlightAlpha, config.ModelHighlightBreathInterval,
            alpha => state.Material.Values.Set("fade", 1 - alpha), Ease.InOutSine, unscaled: true).SetLoops(0, yoyo: true);
    }

    private sealed class Highlight
    {
        public readonly Material Material = new(ShaderProgram.Load("map")) { Blend = BlendMode.Alpha, WritesDepth = false };
        public readonly Dictionary<SceneObject, Copy> Copies = [];
        public SceneObject? Root;
        public Copy? Current;
        public Tween? Breath;
    }

    private sealed class Copy
    {
        private readonly List<(IMeshHolder Source, MeshRenderer Copy)> _meshes = [];

        public Copy(SceneObject target, List<IMeshHolder> sources, SceneObject parent, Material material)
        {
            Root = new SceneObject(target.Name, parent) { Layer = SimManager.Layer };
            foreach (var source in sources)
            {
                var copy = new SceneObject(source.Object.Name, Root) { Layer = SimManager.Layer }.AddComponent<MeshRenderer>();
                copy.Material = material;
                _meshes.Add((source, copy));
            }
            TakeMeshes();
        }

        public SceneObject Root { get; }

        public void Follow(Vector3 lift)
        {
            foreach (var (source, copy) in _meshes)
            {
                copy.Object.Position = source.Object.Position + lift;
                copy.Object.Rotation = source.Object.Rotation;
            }
        }

        public void TakeMeshes()
        {
            foreach (var (source, copy) in _meshes)
            {
                var meshes = source.Meshes;
                if (meshes.Count == copy.Meshes.Count && (meshes.Count == 0 || meshes[0] == copy.Meshes[0]))
                    continue;
                copy.Meshes.Clear();
                copy.Meshes.AddRange(meshes);
            }
        }
    }
}

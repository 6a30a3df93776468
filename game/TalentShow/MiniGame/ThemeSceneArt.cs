namespace Festival.Game.TalentShow;

/// <summary>The paper theatre of a season: its sets, its sky, its audience and its light.</summary>
public sealed class ThemeSceneArt : Component
{
    // The pieces of the art, and what they show at which level.
    private const string Set = "stage", Sky = "sky", Crowd = "crowd";
    private const int Waiting = 1, Cheering = 2;

    /// <summary>The audience sits outside the lit square: shadows would dance on its hats.</summary>
    private const float LitHalfLength = 13;
    private static readonly Vector2 LitMiddle = new(0, -6.5f);

    public string Art = "";

    /// <summary>Its evening, the same in every country.</summary>
    public Vector3 SkyColor = Vector3.One;
    public float Night;

    private SceneArtRenderer _renderer = null!;
    private LampRenderer _lamps = null!;
    private List<ThemeMusicianSlot> _slots = [];
    private int _litVersion = -1;

    public SceneLight Light { get; } = new();

    private SceneArtView View => _renderer.View!;

    /// <param name="number">Counted from 1.</param>
    public void ShowSet(int number) => View.Show(Set, number);

    public void ShowCrowd(bool isCheering) => View.Show(Crowd, isCheering ? Cheering : Waiting);

    protected override void Awake()
    {
        _slots = Object.GetComponentsInChildren<ThemeMusicianSlot>();
        _lamps = Object.AddComponent<LampRenderer>();
        _renderer = Object.AddComponent<SceneArtRenderer>();
        _renderer.View = new(Assets.Load<SceneArt>(Art) ?? throw new InvalidOperationException($"There is no scene art {Art}."));
        View.Show(Sky, 1);
        (Light.Sky, Light.Night) = (SkyColor, Night);
        ShowCrowd(isCheering: false);
    }

    protected override void Update()
    {
        if (_litVersion == View.Version)
            return;
        _litVersion = View.Version;
        // A set that wobbles out of its own shadow would flicker: it throws none.
        Light.Bake(LitMiddle, LitHalfLength, View.Solid.Where(static mesh => mesh.Name != $"{Set} at rest"), View.Lamps);
        _lamps.Clear();
        foreach (var lamp in View.Lamps)
            _lamps.Add(lamp);
        foreach (var beam in View.Beams)
            _lamps.Add(beam);
    }

    /// <summary>Whoever stands on a set wobbles with it.</summary>
    protected override void LateUpdate()
    {
        if (View.Look(Set) is not { } set || _renderer.FindMover(Set, 0) is not { } now || !Matrix4x4.Invert(set.Movers[0].Frame, out var atRest))
            return;
        foreach (var slot in _slots)
            foreach (var mark in set.Spots)
                if (mark.Name == slot.Name && Matrix4x4.Decompose(mark.Place * atRest * now, out _, out var turn, out var place))
                    (slot.Object.LocalPosition, slot.Object.LocalRotation) = (place, turn);
    }
}

using System.Numerics;

namespace Festival.Engine;

/// <summary>One game's view of a map: which look each piece shows now, merged into few meshes.</summary>
public sealed class SceneArtView
{
    /// <summary>A level at which no piece shows anything.</summary>
    public const int Nothing = int.MinValue;

    private readonly Dictionary<string, int> _levels = [];
    private readonly Dictionary<string, Region> _regions = [];
    private readonly HashSet<string> _hidden = [], _shadowless = [];
    private readonly List<MeshData> _ground = [], _things = [], _solid = [];
    private readonly List<ScenePiece> _moving = [];
    private readonly List<Lamp> _lamps = [];
    private readonly List<LightBeam> _beams = [];
    private readonly WalkMask _walk;
    private int _mergedVersion = -1;

    private sealed class Region
    {
        public readonly List<ScenePiece> Pieces = [];
        public MeshData[] Ground = [], Things = [], Resting = [], Hidden = [];
        public bool Changed = true;
    }

    public SceneArtView(SceneArt art)
    {
        Art = art;
        _walk = new(art.Fixed.Walk.X, art.Fixed.Walk.Z, art.Fixed.Walk.Width, art.Fixed.Walk.Height);
        foreach (var piece in art.Pieces.Values)
        {
            if (!_regions.TryGetValue(piece.Region, out var region))
                _regions[piece.Region] = region = new();
            region.Pieces.Add(piece);
            _levels[piece.Name] = Nothing;
        }
    }

    public SceneArt Art { get; }

    /// <summary>Rises whenever anything looks different. Then shadows and paths are out of date.</summary>
    public int Version { get; private set; }

    /// <summary>Around all that has changed since <see cref="ForgetChanges"/>; null when nothing has.</summary>
    public Bounds? Changed { get; private set; }

    public void ForgetChanges() => Changed = null;

    public List<MeshData> Ground => Merged()._ground;
    public List<MeshData> Things => Merged()._things;

    /// <summary>All that casts shadows: the things, and what moves as it lies at rest.</summary>
    public List<MeshData> Solid => Merged()._solid;

    /// <summary>The pieces with wheels and blades that their own meshes lack.</summary>
    public List<ScenePiece> Moving => Merged()._moving;

    public List<Lamp> Lamps => Merged()._lamps;
    public List<LightBeam> Beams => Merged()._beams;
    public WalkMask Walk => Merged()._walk;

    public Model? Look(string piece) => Art.Pieces[piece].Look(_levels[piece]);

    public void Show(string piece, int level)
    {
        var before = Look(piece);
        _levels[piece] = level;
        var now = Look(piece);
        if (now == before)
            return;
        var place = Art.Pieces[piece];
        _regions[place.Region].Changed = true;
        Include(before, place.At);
        Include(now, place.At);
        Version++;
    }

    /// <summary>Leaves a piece out of the picture, for whoever draws it himself for a while. Its shadow, its lamps and the ways round it stay.</summary>
    public void Hide(string piece, bool isHidden)
    {
        if (isHidden ? !_hidden.Add(piece) : !_hidden.Remove(piece))
            return;
        _regions[Art.Pieces[piece].Region].Changed = true;
        _mergedVersion = -1;
    }

    /// <summary>Takes the shadow of a hidden piece away, or gives it back.</summary>
    public void Shade(string piece, bool castsShadow)
    {
        if (castsShadow ? !_shadowless.Remove(piece) : !_shadowless.Add(piece))
            return;
        var place = Art.Pieces[piece];
        _regions[place.Region].Changed = true;
        _mergedVersion = -1;
        Include(Look(piece), place.At);
    }

    private void Include(Model? look, Vector3 at)
    {
        if (look == null)
            return;
        var box = new Bounds(look.Bounds.Min + at, look.Bounds.Max + at);
        Changed = Changed?.Include(box) ?? box;
    }

    private SceneArtView Merged()
    {
        if (_mergedVersion == Version)
            return this;
        _mergedVersion = Version;
        Restart(_ground, Art.Fixed.Ground);
        Restart(_things, Art.Fixed.Things);
        Restart(_solid, Art.Fixed.Things);
        _moving.Clear();
        Restart(_lamps, Art.Fixed.Lamps);
        Restart(_beams, Art.Fixed.Beams);
        Art.Fixed.Walk.Cells.CopyTo(_walk.Cells, 0);
        foreach (var (name, region) in _regions)
            Add(name, region);
        return this;
    }

    private void Add(string name, Region region)
    {
        var shown = region.Pieces.Select(piece => (piece.At, Model: Look(piece.Name), IsHidden: _hidden.Contains(piece.Name), CastsShadow: !_shadowless.Contains(piece.Name))).Where(look => look.Model != null).ToList();
        if (region.Changed)
        {
            region.Ground = Merge(" ground", isHidden: false, static model => model.Ground);
            region.Things = Merge("", isHidden: false, static model => model.Things);
            region.Resting = Merge(" at rest", isHidden: false, AtRest);
            region.Hidden = Merge(" hidden", isHidden: true, static model => model.Things.Concat(AtRest(model)));
            region.Changed = false;
        }
        _ground.AddRange(region.Ground);
        _things.AddRange(region.Things);
        _solid.AddRange(region.Things);
        _solid.AddRange(region.Resting);
        _solid.AddRange(region.Hidden);
        _moving.AddRange(region.Pieces.Where(piece => Look(piece.Name)?.Movers.Length > 0 && !_hidden.Contains(piece.Name)));
        foreach (var (at, model, _, _) in shown)
        {
            _lamps.AddRange(model!.Lamps.Select(lamp => lamp.At(at)));
            _beams.AddRange(model.Beams.Select(beam => beam.At(at)));
            model.Walk.AddTo(_walk);
        }

        MeshData[] Merge(string part, bool isHidden, Func<Model, IEnumerable<MeshData>> meshesOf) =>
            MeshData.Merge(name + part, shown.Where(look => look.IsHidden == isHidden && (look.CastsShadow || !isHidden)).SelectMany(look => meshesOf(look.Model!).Select(mesh => (mesh, look.At))));
        static IEnumerable<MeshData> AtRest(Model model) => model.Movers.SelectMany(static mover => mover.Meshes);
    }

    private static void Restart<T>(List<T> list, T[] first)
    {
        list.Clear();
        list.AddRange(first);
    }
}

using System.Numerics;

namespace Festival.Engine;

/// <summary>
/// Keeps what stands still before a resting camera as a picture with its depth. Trees sway and the day goes by all the same:
/// the next picture is always being drawn, a few things in each frame, and fades in when it is finished.
/// </summary>
internal sealed class StillPicture(StillPicture.Filter isStill)
{
    public delegate bool Filter(in DrawCommand command);

    /// <summary>What a frame can draw beside all that moves.</summary>
    private const int VerticesPerFrame = 10_000;

    /// <summary>Light and colours may be so much older than those of the people who walk through them.</summary>
    private const float UnseenDifference = 0.04f;

    private readonly List<DrawCommand> _things = [];
    private readonly ShaderValues _light = new();
    private readonly RenderPass _part = new();
    private RenderTexture _before = new("still picture", 1, 1), _newest = new("still picture", 1, 1), _next = new("still picture", 1, 1);
    private Matrix4x4 _view;
    private Rect _area;
    private bool _isThere;
    private int _drawn, _frames, _fadeFrames, _fade;

    /// <summary>All parts of a picture show the same moment.</summary>
    public ShaderValues Shared { get; } = new();

    public Material Material { get; } = new(ShaderProgram.Load("screen", "still")) { HidesBackFaces = false };

    /// <summary>Looks at a frame's pass before it is drawn.</summary>
    /// <param name="area">Where it is drawn, in pixels.</param>
    /// <param name="part">What is to be drawn into the next picture now.</param>
    /// <returns>False when the still things have to be drawn themselves, since something has changed.</returns>
    public bool Follow(RenderPass pass, ShaderValues shared, Rect area, out RenderPass? part)
    {
        part = null;
        if (!IsSame(pass, area))
        {
            Remember(pass, area);
            return false;
        }
        if (_isThere && !_light.IsNear(pass.Values!, UnseenDifference))
        {
            Forget();
            return false;
        }
        if (!_isThere)
        {
            part = DrawPart(pass, shared, int.MaxValue);
            _fade = _fadeFrames;
            _isThere = true;
        }
        else if (_drawn > 0 || !Shared.IsNear(shared, 0) || !_light.IsNear(pass.Values!, 0))
            part = DrawPart(pass, shared, VerticesPerFrame);
        Material.Values.Set("before", _before);
        Material.Values.Set("newest", _newest);
        Material.Values.Set("newestDepth", _newest.Depth);
        Material.Values.Set("share", Math.Min(1, _fade++ / (float)_fadeFrames));
        return true;
    }

    /// <summary>The next frame draws everything itself.</summary>
    public void Forget() => (_isThere, _drawn) = (false, 0);

    private bool IsSame(RenderPass pass, Rect area)
    {
        if (_view != pass.ViewProjection || _area != area)
            return false;
        int known = 0;
        foreach (ref readonly var command in pass.Commands)
            if (isStill(command) && (known == _things.Count || command.Mesh != _things[known].Mesh || command.Material != _things[known].Material || command.World != _things[known++].World))
                return false;
        return known == _things.Count;
    }

    private void Remember(RenderPass pass, Rect area)
    {
        Forget();
        (_view, _area) = (pass.ViewProjection, area);
        _things.Clear();
        foreach (ref readonly var command in pass.Commands)
            if (isStill(command))
                _things.Add(command);
    }

    private RenderPass DrawPart(RenderPass pass, ShaderValues shared, int vertices)
    {
        _part.Begin("Still picture", 0, 0);
        if (_drawn == 0)
        {
            _frames = 0;
            Shared.CopyFrom(shared);
            _light.CopyFrom(pass.Values!);
            _next.Resize((int)_area.Width, (int)_area.Height);
            _part.ClearColor = pass.ClearColor!.Value with { A = 255 };
            _part.ClearsDepth = true;
        }
        (_part.Target, _part.ViewProjection, _part.Eye, _part.Values) = (_next, _view, pass.Eye, _light);
        for (; _drawn < _things.Count && vertices > 0; _drawn++)
        {
            var thing = _things[_drawn];
            _part.Draw(thing.Mesh!, thing.Material, thing.World);
            vertices -= thing.Mesh!.VertexCount;
        }
        _frames++;
        if (_drawn == _things.Count)
            Finish();
        return _part;
    }

    private void Finish()
    {
        (_before, _newest, _next) = (_newest, _next, _before);
        (_fadeFrames, _fade, _drawn) = (_frames, 0, 0);
    }
}

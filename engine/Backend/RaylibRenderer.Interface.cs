using Raylib_cs;

namespace Festival.Engine;

// Where the processor draws, the interface is kept as a picture. Only what has changed is drawn into it anew,
// and of the map only what can be seen beside it.
internal sealed unsafe partial class RaylibRenderer
{
    /// <summary>A window that another one has covered may wait so long for its picture.</summary>
    private const int MostRestingFrames = 15;

    private readonly InterfaceTiles _tiles = new();
    private readonly RenderTexture _interface = new("interface", 1, 1, hasDepth: false) { Filter = TextureFilter.Point };
    private RenderTexture? _fading;
    private Material? _fadingLook;
    private uint _unfaded;
    private RenderPass? _keptPass;
    private Rect _open;
    private int _restingFrames;

    /// <summary>Looks at the interface before anything is drawn.</summary>
    private void FollowInterface(Graphics graphics, Screen screen)
    {
        _keptPass = null;
        if (!isSoftware || !KeepsPictures || Supersampling > 1 || screen.Window.IsMinimized)
            return;
        for (int i = 0; i < graphics.Passes.Count; i++)
        {
            var pass = graphics.Passes[i];
            if (pass.Order != RenderOrder.Interface || pass.Commands is not [{ Interface: { } list, Material: var material }])
                continue;
            var area = AreaOf(pass, screen.Viewport);
            _interface.Resize((int)area.Width, (int)area.Height);
            _tiles.Follow(list, material, graphics.Passes, area.Size);
            _open = _tiles.Open with { X = _tiles.Open.X + area.X, Y = _tiles.Open.Y + area.Y };
            _keptPass = pass;
        }
    }

    private bool IsResting(Graphics graphics)
    {
        bool isResting = _keptPass != null && _tiles.Changed.Count == 0;
        for (int i = 0; i < graphics.Passes.Count; i++)
            isResting &= graphics.Passes[i] == _keptPass || IsHidden(graphics.Passes[i]);
        _restingFrames = isResting ? _restingFrames + 1 : 0;
        return _restingFrames % MostRestingFrames > 1;
    }

    private bool IsBelowInterface(RenderPass pass) => _keptPass != null && pass.Target == null && pass.Order < RenderOrder.Interface;

    private bool IsHidden(RenderPass pass) => IsBelowInterface(pass) && _open.IsEmpty;

    private void Draw(InterfaceList list, ShaderValues shared, RenderPass pass, Rect area)
    {
        if (pass != _keptPass)
        {
            _quads.Write(list.Vertices);
            DrawQuads(list, shared, pass, area, area);
            return;
        }
        Use(Copying(_interface), shared, pass, area);
        foreach (var (part, _) in _tiles.Filled)
        {
            Clip(part with { X = part.X + area.X, Y = part.Y + area.Y });
            _meshes.Get(Shapes.Square).Draw();
            DrawCalls++;
        }
    }

    /// <summary>Once all pictures in it are there, and before the map: other threads finish it while this one is busy with that.</summary>
    private void DrawChanged(ShaderValues shared)
    {
        if (_keptPass is not { Commands: [{ Interface: { } list, Material: var material }] } pass || _tiles.Changed.Count == 0)
            return;
        var area = new Rect(0, 0, _interface.Width, _interface.Height);
        Use(material, shared, pass, area);
        Rlgl.EnableFramebuffer(_textures.Target(_interface).Framebuffer);
        Rlgl.Viewport(0, 0, _interface.Width, _interface.Height);
        Rlgl.ClearColor(0, 0, 0, 0);
        _quads.Write(list.Vertices);
        foreach (var (part, firstQuad) in _tiles.Changed)
        {
            Clip(part);
            Rlgl.ClearScreenBuffers();
            DrawQuads(list, shared, pass, area, part, firstQuad);
        }
    }

    /// <param name="area">What the list covers, in pixels.</param>
    /// <param name="part">What of it is drawn.</param>
    private void DrawQuads(InterfaceList list, ShaderValues shared, RenderPass pass, Rect area, Rect part, int firstQuad = 0)
    {
        var frame = list.Frame;
        var scale = area.Size / frame.Size;
        int family = -1;
        var fade = default(InterfaceFade);
        for (int i = 0; i < list.Batches.Count; i++)
        {
            var batch = list.Batches[i];
            var clip = batch.Clip;
            bool isClipped = false;
            int end = batch.FirstQuad + batch.QuadCount;
            for (int quad = Math.Max(firstQuad, batch.FirstQuad), next; quad < end; quad = next)
            {
                next = quad + 1;
                if (pass == _keptPass && !_tiles.IsIn(quad, part))
                    continue;
                if (batch.Fade != fade)
                {
                    EndFade(fade, shared, pass, area, part);
                    BeginFade(fade = batch.Fade, shared, pass, area, part);
                    family = -1;
                }
                if (!isClipped)
                    Clip(new Rect(area.X + (clip.X - frame.X) * scale.X, area.Y + (clip.Y - frame.Y) * scale.Y, clip.Width * scale.X, clip.Height * scale.Y).Intersect(part));
                isClipped = true;
                if (isSoftware && list.Vertices[quad * 4].Family != family)
                    Use(_familyShaders[family = list.Vertices[quad * 4].Family].Get(_material!.Shader), shared, pass, area);
                _shader.Set("frame", new(frame.X, frame.Y, frame.Width, frame.Height), ShaderUniformDataType.Vec4);
                _shader.SetTexture("image", _textures.Find(batch.Image ?? FindOwn("image")));
                _shader.SetTexture("font", _textures.Find(batch.Font ?? FindOwn("font")));
                // What a pass has drawn lies upside down in memory.
                _shader.Set("isFlipped", new(batch.Image is RenderTexture ? 1 : 0, 0, 0, 0), ShaderUniformDataType.Float);
                next = isSoftware ? EndOfFamily(list, quad, end) : end;
                _quads.Draw(quad, next - quad);
                DrawCalls++;
            }
        }
        EndFade(fade, shared, pass, area, part);
        Clip(area);
    }

    /// <summary>What fades is drawn into a picture of its own, at the same place.</summary>
    private void BeginFade(InterfaceFade fade, ShaderValues shared, RenderPass pass, Rect area, Rect part)
    {
        if (fade == default)
            return;
        _fading ??= new("fading", 1, 1, hasDepth: false) { Filter = TextureFilter.Point };
        _fading.Resize((int)area.Right, (int)area.Top);
        _unfaded = Rlgl.GetActiveFramebuffer();
        Rlgl.EnableFramebuffer(_textures.Target(_fading).Framebuffer);
        Clip(part);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        // A new picture has taken the place of a texture.
        Use(_material!, shared, pass, area);
    }

    private void EndFade(InterfaceFade fade, ShaderValues shared, RenderPass pass, Rect area, Rect part)
    {
        if (fade == default)
            return;
        var material = _material!;
        Rlgl.EnableFramebuffer(_unfaded);
        _fadingLook ??= new Material(ShaderProgram.Load("screen", "fade")) { Blend = BlendMode.Premultiplied, TestsDepth = false, WritesDepth = false, HidesBackFaces = false };
        _fadingLook.Values.Set("picture", _fading!);
        _fadingLook.Values.Set("share", fade.Alpha);
        Use(_fadingLook, shared, pass, area);
        Clip(part);
        _meshes.Get(Shapes.Square).Draw();
        DrawCalls++;
        Use(material, shared, pass, area);
    }

    private static int EndOfFamily(InterfaceList list, int quad, int end)
    {
        int family = list.Vertices[quad * 4].Family;
        while (++quad < end && list.Vertices[quad * 4].Family == family)
        {
        }
        return quad;
    }

    private Texture? FindOwn(string name)
    {
        foreach (ref readonly var entry in _material!.Values.Entries)
            if (entry.Name == name)
                return entry.Texture;
        return null;
    }
}

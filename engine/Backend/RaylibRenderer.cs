using System.Collections.Concurrent;
using System.Diagnostics;
using System.Numerics;
using Raylib_cs;

namespace Festival.Engine;

/// <summary>Draws a frame's passes through the graphics library.</summary>
/// <param name="isSoftware">The processor draws: shaders are built without choices, since it would follow both ways.</param>
internal sealed unsafe partial class RaylibRenderer(bool isSoftware) : IDisposable
{
    private const double SecondsBetweenCleanings = 10;
    private const int PreparingMilliseconds = 12;
    /// <summary>After so many, other threads begin to draw while this one goes on. All at once, a map's shadows would need 70 MB until then.</summary>
    private const int VerticesPerFlush = 40_000;

    private readonly GpuCache<MeshData, GpuMesh> _meshes = new(static mesh => new GpuMesh(mesh));
    private readonly GpuCache<ShaderProgram, GpuShader> _softShaders = new(static program => new GpuShader(program, ""));
    private readonly GpuCache<ShaderProgram, GpuShader> _hardShaders = new(static program => new GpuShader(program, "#define HARD_SHADOWS\n"));
    private readonly GpuCache<ShaderProgram, GpuShader> _waterShaders = new(static program => new GpuShader(program, "#define HARD_SHADOWS\n#define WATER\n"));
    private readonly GpuCache<ShaderProgram, GpuShader>[] _familyShaders =
        [.. Enumerable.Range(0, 12).Select(static family => new GpuCache<ShaderProgram, GpuShader>(program => new(program, $"#define FAMILY {family}\n")))];
    private readonly ConcurrentQueue<object> _read = new();
    private Task _reading = Task.CompletedTask;
    private readonly RaylibTextures _textures = new();
    private readonly GpuQuads _quads = new();
    private readonly GpuStream _instances = new();
    private readonly RenderTexture _finer = new("finer canvas", 1, 1);
    private readonly RenderPass _show = new();
    private StillPicture? _still;
    private Material? _copy;
    private Material? _material;
    private GpuShader _shader = null!;
    private bool _hasSoftShadows, _hasWater;
    private int _waitingVertices;
    private long _lastCleaning = Stopwatch.GetTimestamp();
    private bool _isStartCleared;

    /// <summary>Above 1, the canvas is drawn so many times larger and then made smaller: smooth edges at the price of time.</summary>
    public int Supersampling { get; set; } = 1;

    /// <summary>Draws the resting map and the interface from pictures. Only where the processor draws, and with hard shadows, as it does best.</summary>
    public bool KeepsPictures { get; set; } = true;

    /// <summary>Of the last frame, for the bench and the debug console.</summary>
    public int DrawCalls { get; private set; }

    public bool IsPreparing => !_reading.IsCompleted || !_read.IsEmpty;

    /// <summary>Other threads read them, this one hands them to the card.</summary>
    public void Prepare(IReadOnlyList<MeshData> meshes) => _reading = Task.WhenAll(_reading, Task.Run(() =>
        Parallel.ForEach(meshes, mesh =>
        {
            _ = mesh.Vertices;
            _read.Enqueue(mesh);
        })));

    public void Prepare(TextureData picture)
    {
        if (!_textures.Has(picture))
            _reading = Task.WhenAll(_reading, picture.ReadAhead().ContinueWith(_ => _read.Enqueue(picture), TaskScheduler.Default));
    }

    /// <param name="canRest">Leaves out what the window already shows.</param>
    /// <returns>Whether there is anything to show.</returns>
    public bool Draw(Graphics graphics, Screen screen, bool canRest = false)
    {
        FollowInterface(graphics, screen);
        if (canRest && IsResting(graphics))
            return false;
        DrawCalls = 0;
        _hasSoftShadows = graphics.HasSoftShadows;
        if (Supersampling > 1)
            _finer.Resize(screen.Window.Width * Supersampling, screen.Window.Height * Supersampling);
        Rlgl.DisableFramebuffer();
        Rlgl.DisableScissorTest();
        Rlgl.Viewport(0, 0, screen.Window.Width, screen.Window.Height);
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        bool isInterfaceReady = false;
        for (int i = 0; i < graphics.Passes.Count; i++)
        {
            if (graphics.Passes[i].Order == RenderOrder.Light)
                _still?.Forget();
            if (!isInterfaceReady && graphics.Passes[i].Target == null)
            {
                isInterfaceReady = true;
                DrawChanged(graphics.SharedValues);
            }
            // Light and pictures are drawn once and kept, whether the window can be seen or not.
            if (graphics.Passes[i].Target != null || !screen.Window.IsMinimized)
                Draw(graphics.Passes[i], graphics.SharedValues, screen);
        }
        if (Supersampling > 1)
            ShowFiner(graphics.SharedValues, screen);
        Restore();
        if (Stopwatch.GetElapsedTime(_lastCleaning).TotalSeconds > SecondsBetweenCleanings)
        {
            _lastCleaning = Stopwatch.GetTimestamp();
            // The start leaves much behind, and the frames after it nothing: nobody else would ever clear up.
            if (isSoftware && !_isStartCleared)
                GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            _isStartCleared = true;
            // Large, and seldom needed.
            (_fading, _fadingLook) = (null, null);
            _meshes.FreeOrphans();
            _textures.FreeOrphans();
            if (isSoftware)
                SoftwareDriver.ReturnMemory();
        }
        return true;
    }

    public TextureData Capture(RenderTexture texture)
    {
        void* pixels = Rlgl.ReadTexturePixels(_textures.Target(texture).Color, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8);
        return Copy(texture.Name, pixels, texture.Width, texture.Height, isUpsideDown: true);
    }

    public TextureData CaptureWindow(Screen screen)
    {
        var window = screen.Window;
        byte* pixels = Rlgl.ReadScreenPixels(window.Width, window.Height);
        return Copy("Window", pixels, window.Width, window.Height);
    }

    public void Dispose()
    {
        _meshes.FreeAll();
        _softShaders.FreeAll();
        _hardShaders.FreeAll();
        _waterShaders.FreeAll();
        foreach (var shaders in _familyShaders)
            shaders.FreeAll();
        _textures.Dispose();
        _quads.Dispose();
        _instances.Dispose();
    }

    /// <summary>Hands over as much of it as a frame has time for.</summary>
    public void UploadPrepared()
    {
        long start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start).TotalMilliseconds < PreparingMilliseconds && _read.TryDequeue(out object? read))
            if (read is MeshData mesh)
                _meshes.Get(mesh);
            else
                _textures.Find((TextureData)read);
    }

    private static TextureData Copy(string name, void* pixels, int width, int height, bool isUpsideDown = false)
    {
        byte[] copy = new byte[width * height * 4];
        for (int y = 0; y < height; y++)
            new ReadOnlySpan<byte>((byte*)pixels + (isUpsideDown ? height - 1 - y : y) * width * 4, width * 4).CopyTo(copy.AsSpan(y * width * 4));
        Raylib.MemFree(pixels);
        return new TextureData(name, width, height, TextureFormat.Premultiplied, copy);
    }

    private void Draw(RenderPass pass, ShaderValues shared, Screen screen)
    {
        if (IsHidden(pass))
            return;
        bool isStillDrawn = CanKeepStill(pass) && DrawStill(pass, shared, screen);
        var area = Enter(pass, screen);
        _material = null;
        if (isStillDrawn)
            ShowStill(shared, pass, area);
        uint instances = pass.Instances.IsEmpty ? 0 : _instances.Write(pass.Instances);
        foreach (ref readonly var command in pass.Commands)
        {
            if (isStillDrawn && IsStill(command))
                continue;
            bool hasWater = command.Mesh != null && _meshes.Get(command.Mesh).HasWater;
            if (!ReferenceEquals(command.Material, _material) || hasWater != _hasWater)
                Use(command.Material, shared, pass, area, hasWater);
            if (command.Interface is { } list)
            {
                Draw(list, shared, pass, area);
                continue;
            }
            if (command.InstanceCount > 0)
                _meshes.Get(command.Mesh!).DrawInstanced(instances, command.FirstInstance, command.InstanceCount);
            else
            {
                _shader.Set("model", command.World);
                _meshes.Get(command.Mesh!).Draw();
            }
            DrawCalls++;
            _waitingVertices += command.Mesh!.VertexCount * Math.Max(1, command.InstanceCount);
            if (!isSoftware || _waitingVertices < VerticesPerFlush)
                continue;
            SoftwareDriver.Flush();
            _waitingVertices = 0;
        }
    }

    private bool CanKeepStill(RenderPass pass)
    {
        if (!isSoftware || !KeepsPictures || _hasSoftShadows || Supersampling > 1 || pass.Target != null || pass.Values == null || pass.ClearColor == null || !pass.ClearsDepth)
            return false;
        foreach (ref readonly var command in pass.Commands)
            if (command.IsStill)
                return true;
        return false;
    }

    private bool IsStill(in DrawCommand command) => command.IsStill && !_meshes.Get(command.Mesh!).HasWater;

    private bool DrawStill(RenderPass pass, ShaderValues shared, Screen screen)
    {
        _still ??= new(IsStill);
        bool isThere = _still.Follow(pass, shared, AreaOf(pass, screen.Viewport), out var part);
        if (part != null)
            Draw(part, _still.Shared, screen);
        return isThere;
    }

    private void ShowStill(ShaderValues shared, RenderPass pass, Rect area)
    {
        Use(_still!.Material, shared, pass, area);
        _meshes.Get(Shapes.Square).Draw();
        DrawCalls++;
    }

    private void ShowFiner(ShaderValues shared, Screen screen)
    {
        _show.Begin("Show", 0, 0);
        _show.Viewport = screen.ShareOf(screen.Whole);
        _show.Draw(Shapes.Square, Copying(_finer), Matrix4x4.Identity);
        Draw(_show, shared, screen);
    }

    private Material Copying(RenderTexture picture)
    {
        _copy ??= new Material(ShaderProgram.Load("screen", "copy")) { Blend = BlendMode.Premultiplied, TestsDepth = false, WritesDepth = false, HidesBackFaces = false };
        _copy.Values.Set("picture", picture);
        return _copy;
    }

    /// <returns>The part of the target that the pass draws into, in pixels.</returns>
    private Rect Enter(RenderPass pass, Screen screen)
    {
        var whole = screen.Viewport;
        if ((pass.Target ?? (Supersampling > 1 && pass != _show ? _finer : null)) is { } texture)
        {
            Rlgl.EnableFramebuffer(_textures.Target(texture).Framebuffer);
            whole = texture == _finer
                ? Rect.FromMinMax(whole.Min * Supersampling, whole.Max * Supersampling)
                : new(0, 0, texture.Width, texture.Height);
        }
        else
            Rlgl.DisableFramebuffer();
        var area = AreaOf(pass, whole);
        Rlgl.Viewport((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
        var clip = pass.Clip == Rect.Unit ? area : new(area.X + pass.Clip.X * area.Width, area.Y + pass.Clip.Y * area.Height, pass.Clip.Width * area.Width, pass.Clip.Height * area.Height);
        Clip(IsBelowInterface(pass) ? clip.Intersect(_open) : clip);
        Clear(pass);
        return area;
    }

    private static Rect AreaOf(RenderPass pass, Rect whole)
    {
        var part = pass.Viewport;
        return new(whole.X + MathF.Round(part.X * whole.Width), whole.Y + MathF.Round(part.Y * whole.Height),
            MathF.Round(part.Width * whole.Width), MathF.Round(part.Height * whole.Height));
    }

    private static void Clear(RenderPass pass)
    {
        if (pass.ClearColor == null && !pass.ClearsDepth)
            return;
        bool color = pass.ClearColor != null;
        var tone = pass.ClearColor ?? default;
        Rlgl.ColorMask(color, color, color, color);
        Rlgl.EnableDepthMask();
        Rlgl.ClearColor(tone.R, tone.G, tone.B, tone.A);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
    }

    private void Use(Material material, ShaderValues shared, RenderPass pass, Rect area, bool hasWater = false)
    {
        (_material, _hasWater) = (material, hasWater);
        SetBlend(material.Blend);
        if (material.TestsDepth)
            Rlgl.EnableDepthTest();
        else
            Rlgl.DisableDepthTest();
        if (material.WritesDepth)
            Rlgl.EnableDepthMask();
        else
            Rlgl.DisableDepthMask();
        if (material.HidesBackFaces)
            Rlgl.EnableBackfaceCulling();
        else
            Rlgl.DisableBackfaceCulling();
        Use((_hasSoftShadows ? _softShaders : hasWater ? _waterShaders : _hardShaders).Get(material.Shader), shared, pass, area);
    }

    private void Use(GpuShader shader, ShaderValues shared, RenderPass pass, Rect area)
    {
        _shader = shader;
        Rlgl.EnableShader(_shader.Id);
        _shader.Apply(shared, pass.Values, _material!.Values, _textures);
        _shader.Set("viewProjection", pass.ViewProjection);
        _shader.Set("eye", new(pass.Eye, 0), ShaderUniformDataType.Vec3);
        _shader.Set("viewport", new(area.X, area.Y, area.Width, area.Height), ShaderUniformDataType.Vec4);
    }

    private static void SetBlend(BlendMode mode)
    {
        if (mode == BlendMode.None)
        {
            Rlgl.DisableColorBlend();
            return;
        }
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(mode switch
        {
            BlendMode.Alpha => Raylib_cs.BlendMode.Alpha,
            BlendMode.Premultiplied => Raylib_cs.BlendMode.AlphaPremultiply,
            _ => Raylib_cs.BlendMode.AddColors,
        });
    }

    private static void Clip(Rect pixels)
    {
        int left = (int)MathF.Round(pixels.X), bottom = (int)MathF.Round(pixels.Y);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(left, bottom, (int)MathF.Round(pixels.Right) - left, (int)MathF.Round(pixels.Top) - bottom);
    }

    // The library's own drawing, such as the debug console's, expects its usual state.
    private static void Restore()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableFramebuffer();
        Rlgl.DisableScissorTest();
        Rlgl.DisableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(Raylib_cs.BlendMode.Alpha);
        Rlgl.EnableBackfaceCulling();
        Rlgl.ActiveTextureSlot(0);
    }
}

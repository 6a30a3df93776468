using System.Numerics;

namespace Festival.Engine;

public struct DrawCommand
{
    public MeshData? Mesh;
    public Material Material;
    public Matrix4x4 World;
    /// <summary>0: drawn once, at <see cref="World"/>.</summary>
    public int InstanceCount;
    public int FirstInstance;
    /// <summary>Set instead of a mesh for a list of interface quads.</summary>
    public InterfaceList? Interface;
    /// <summary>Looks the same in the next frame, but for the wind and the time of day.</summary>
    public bool IsStill;
}

/// <summary>Things to draw into one target from one view. Filled anew each frame.</summary>
public sealed class RenderPass
{
    private DrawCommand[] _commands = new DrawCommand[16];
    private Matrix4x4[] _instances = [];
    private int _commandCount, _instanceCount;

    public string Name { get; private set; } = "";
    /// <summary>Lower ones are drawn first.</summary>
    public int Order { get; private set; }
    internal int Sequence { get; private set; }

    /// <summary>Null: the window's canvas.</summary>
    public RenderTexture? Target { get; set; }
    /// <summary>The part of the target that is drawn into, from 0 to 1. In a window it may reach beyond the canvas.</summary>
    public Rect Viewport { get; set; }
    /// <summary>The part of the target, from 0 to 1, outside of which all stays as it was.</summary>
    public Rect Clip { get; set; }
    /// <summary>World to clip space, as System.Numerics builds it.</summary>
    public Matrix4x4 ViewProjection { get; set; }
    /// <summary>For every shader of the pass: its light.</summary>
    public ShaderValues? Values { get; set; }
    /// <summary>From the scene towards the viewer, for rims and highlights.</summary>
    public Vector3 Eye { get; set; }
    /// <summary>Null keeps what is there.</summary>
    public Color32? ClearColor { get; set; }
    public bool ClearsDepth { get; set; }

    public ReadOnlySpan<DrawCommand> Commands => _commands.AsSpan(0, _commandCount);
    public ReadOnlySpan<Matrix4x4> Instances => _instances.AsSpan(0, _instanceCount);

    /// <param name="isStill">It stays as it is for seconds or more: where the processor draws, a picture of it is kept. Only for solid things.</param>
    public void Draw(MeshData mesh, Material material, in Matrix4x4 world, bool isStill = false)
    {
        ref var command = ref Add(material);
        command.Mesh = mesh;
        command.World = world;
        command.IsStill = isStill;
    }

    /// <summary>
    /// Draws a mesh once for each matrix. Its fourth column (M14, M24, M34, M44) is free for values of the instance:
    /// the vertex shader finds them in the matrix's bottom row and puts 0 0 0 1 back. The matrices are copied.
    /// </summary>
    public void DrawInstanced(MeshData mesh, Material material, ReadOnlySpan<Matrix4x4> instances)
    {
        if (instances.IsEmpty)
            return;
        ref var command = ref Add(material);
        command.Mesh = mesh;
        command.FirstInstance = _instanceCount;
        command.InstanceCount = instances.Length;
        if (_instanceCount + instances.Length > _instances.Length)
            Array.Resize(ref _instances, Math.Max(_instances.Length * 2, _instanceCount + instances.Length));
        instances.CopyTo(_instances.AsSpan(_instanceCount));
        _instanceCount += instances.Length;
    }

    public void Draw(InterfaceList list, Material material) => Add(material).Interface = list;

    internal void Begin(string name, int order, int sequence)
    {
        Array.Clear(_commands, 0, _commandCount);
        (Name, Order, Sequence) = (name, order, sequence);
        (Target, Viewport, Clip, ViewProjection, Values, Eye, ClearColor, ClearsDepth) =
            (null, Rect.Unit, Rect.Unit, Matrix4x4.Identity, null, Vector3.UnitY, null, false);
        _commandCount = _instanceCount = 0;
    }

    private ref DrawCommand Add(Material material)
    {
        if (_commandCount == _commands.Length)
            Array.Resize(ref _commands, _commandCount * 2);
        ref var command = ref _commands[_commandCount++];
        command = default;
        command.Material = material;
        return ref command;
    }
}

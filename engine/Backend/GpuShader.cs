/*
 * Compiles and links a shader program and feeds it its uniforms. Apply writes up to three lists of
 * values in order, then clears those uniforms that an earlier Apply set and this one did not. The
 * Set methods and SetTexture write single values by name, which Apply does not clear unless a list
 * has named them too. Locations and texture units are looked up or given out once and kept in
 * Uniform. The program must be in use before values are set, as the caller has to see to.
 */
using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Festival.Engine;

/// <summary>A compiled shader. A value that nobody sets is 0, whatever the material before has left there.</summary>
internal sealed unsafe class GpuShader : IDisposable
{
    private const int VertexStage = 0x8B31, FragmentStage = 0x8B30;

    private readonly Dictionary<string, Uniform> _uniforms = [];
    /// <summary>
    /// Uniforms that a list has set at least once: the candidates for clearing.
    /// </summary>
    private readonly List<Uniform> _set = [];
    private readonly ShaderProgram _program;
    private int _textureUnits;
    private int _round;

    /// <param name="variant">Goes between the version, which has to be the first line, and the rest.</param>
    public GpuShader(ShaderProgram program, string variant)
    {
        _program = program;
        uint vertex = Compile(program.VertexSource, variant, VertexStage), fragment = Compile(program.FragmentSource, variant, FragmentStage);
        Id = Rlgl.LoadShaderProgram(vertex, fragment);
        if (Id == 0)
            throw new InvalidOperationException($"The shader {program.Name} does not link; the log above says why.");
    }

    public uint Id { get; }

    /// <summary>What the vertex stage starts from; found once, since every draw sets them.</summary>
    public Uniform this[string name]
    {
        get
        {
            // A name the program doesn't have is kept too, with a negative location, so it is
            // asked for only once and then skipped.
            if (!_uniforms.TryGetValue(name, out var uniform))
                _uniforms[name] = uniform = new Uniform { Location = Location(name) };
            return uniform;
        }
    }

    /// <summary>Sets the values of all lists; the later ones win.</summary>
    public void Apply(ShaderValues shared, ShaderValues? ofPass, ShaderValues own, RaylibTextures textures)
    {
        // Marks what this call sets. A uniform last set in round 7 is cleared in round 8 if no
        // list names it, because a program keeps its values between draws.
        _round++;
        Set(shared, textures);
        if (ofPass != null)
            Set(ofPass, textures);
        Set(own, textures);
        foreach (var uniform in _set)
            if (uniform.Round != _round)
                Clear(uniform, textures);
    }

    public void Set(string name, in Matrix4x4 matrix)
    {
        var uniform = this[name];
        // The library reads rows where System.Numerics has columns.
        if (uniform.Location >= 0)
            Rlgl.SetUniformMatrix(uniform.Location, Matrix4x4.Transpose(matrix));
    }

    public void Set(string name, Vector4 value, ShaderUniformDataType type)
    {
        var uniform = this[name];
        if (uniform.Location >= 0)
            Rlgl.SetUniform(uniform.Location, &value, (int)type, 1);
    }

    public void SetTexture(string name, uint texture)
    {
        var uniform = this[name];
        if (uniform.Location >= 0)
            Bind(uniform, texture);
    }

    public void Dispose() => Rlgl.UnloadShaderProgram(Id);

    private void Set(ShaderValues values, RaylibTextures textures)
    {
        foreach (ref readonly var entry in values.Entries)
        {
            var uniform = this[entry.Name];
            if (uniform.Location < 0)
                continue;
            // Rounds start at 1, so 0 means no list has set it yet, and it joins _set only once.
            if (uniform.Round == 0)
                _set.Add(uniform);
            uniform.Round = _round;
            // Clear has no entry to go by and needs the kind to write a zero of the right type.
            uniform.Kind = entry.Kind;
            if (entry.Kind == ShaderValueKind.Texture)
                Bind(uniform, textures.Find(entry.Texture));
            else if (entry.Kind == ShaderValueKind.Int)
            {
                int number = entry.Int;
                Rlgl.SetUniform(uniform.Location, &number, (int)ShaderUniformDataType.Int, 1);
            }
            else
            {
                var value = entry.Value;
                // The type says how many parts are read from the four: a Vector2 takes X and Y.
                Rlgl.SetUniform(uniform.Location, &value, (int)TypeOf(entry.Kind), 1);
            }
        }
    }

    private void Clear(Uniform uniform, RaylibTextures textures)
    {
        var zero = Vector4.Zero;
        // A zero would not empty a sampler but point it at texture unit 0, so it gets the texture
        // found for null instead.
        if (uniform.Kind == ShaderValueKind.Texture)
            Bind(uniform, textures.Find(null));
        else
            Rlgl.SetUniform(uniform.Location, &zero, (int)TypeOf(uniform.Kind), 1);
    }

    private void Bind(Uniform uniform, uint texture)
    {
        // Each sampler gets its own unit at its first use, counting from 0, and keeps it. Later
        // calls only change the texture in that unit.
        if (uniform.TextureUnit < 0)
        {
            int unit = uniform.TextureUnit = _textureUnits++;
            Rlgl.SetUniform(uniform.Location, &unit, (int)ShaderUniformDataType.Int, 1);
        }
        Rlgl.ActiveTextureSlot(uniform.TextureUnit);
        Rlgl.EnableTexture(texture);
    }

    private static ShaderUniformDataType TypeOf(ShaderValueKind kind) => kind switch
    {
        ShaderValueKind.Float => ShaderUniformDataType.Float,
        ShaderValueKind.Vector2 => ShaderUniformDataType.Vec2,
        ShaderValueKind.Vector3 => ShaderUniformDataType.Vec3,
        ShaderValueKind.Vector4 => ShaderUniformDataType.Vec4,
        _ => ShaderUniformDataType.Int,
    };

    private int Location(string name)
    {
        // The library expects text that ends in a zero byte, which C# strings don't bring along.
        fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0'))
            return Rlgl.GetLocationUniform(Id, (sbyte*)text);
    }

    private uint Compile(string source, string variant, int stage)
    {
        // After "#version 330" the line break is at 12, so the variant goes in at 13. It must end
        // with its own line break, or it would run into the next line.
        source = source.Insert(source.IndexOf('\n') + 1, variant);
        uint id;
        fixed (byte* text = Encoding.UTF8.GetBytes(source + '\0'))
            id = Rlgl.CompileShader((sbyte*)text, stage);
        return id != 0 ? id : throw new InvalidOperationException($"The shader {_program.Name} does not compile; the log above says why.");
    }

    internal sealed class Uniform
    {
        public int Location;
        public int TextureUnit = -1;
        public int Round;
        public ShaderValueKind Kind;
    }
}

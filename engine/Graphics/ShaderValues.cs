using System.Numerics;

namespace Festival.Engine;

public enum ShaderValueKind
{
    Float,
    Vector2,
    Vector3,
    Vector4,
    Int,
    Texture,
}

/// <summary>Named values for a shader. Setting one that is known allocates nothing; names that a shader lacks are passed over.</summary>
public sealed class ShaderValues
{
    public struct Entry
    {
        public string Name;
        public ShaderValueKind Kind;
        public Vector4 Value;
        public int Int;
        public Texture? Texture;
    }

    private Entry[] _entries = new Entry[8];

    public int Count { get; private set; }
    public ReadOnlySpan<Entry> Entries => _entries.AsSpan(0, Count);

    public void Set(string name, float value) => Place(name, ShaderValueKind.Float).Value = new(value, 0, 0, 0);
    public void Set(string name, Vector2 value) => Place(name, ShaderValueKind.Vector2).Value = new(value, 0, 0);
    public void Set(string name, Vector3 value) => Place(name, ShaderValueKind.Vector3).Value = new(value, 0);
    public void Set(string name, Vector4 value) => Place(name, ShaderValueKind.Vector4).Value = value;
    public void Set(string name, int value) => Place(name, ShaderValueKind.Int).Int = value;
    public void Set(string name, Texture value) => Place(name, ShaderValueKind.Texture).Texture = value;

    private ref Entry Place(string name, ShaderValueKind kind)
    {
        for (int i = 0; i < Count; i++)
        {
            ref var known = ref _entries[i];
            if (!ReferenceEquals(known.Name, name) && known.Name != name)
                continue;
            known.Kind = kind;
            return ref known;
        }
        if (Count == _entries.Length)
            Array.Resize(ref _entries, Count * 2);
        ref var added = ref _entries[Count++];
        (added.Name, added.Kind) = (name, kind);
        return ref added;
    }
}

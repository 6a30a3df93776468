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

    public void CopyFrom(ShaderValues other)
    {
        if (_entries.Length < other.Count)
            Array.Resize(ref _entries, other._entries.Length);
        other.Entries.CopyTo(_entries);
        Count = other.Count;
    }

    /// <summary>Whether the other list has the same names and textures, and numbers that differ by no more than this.</summary>
    public bool IsNear(ShaderValues other, float tolerance)
    {
        if (Count != other.Count)
            return false;
        for (int i = 0; i < Count; i++)
        {
            ref readonly var mine = ref _entries[i];
            ref readonly var theirs = ref other._entries[i];
            var difference = Vector4.Abs(mine.Value - theirs.Value);
            if (mine.Name != theirs.Name || mine.Texture != theirs.Texture || mine.Int != theirs.Int || Vector4.Max(difference, new(tolerance)) != new Vector4(tolerance))
                return false;
        }
        return true;
    }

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

using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;

namespace Festival.Engine;

/// <summary>All icons by their names in the theme, with the few textures that hold them.</summary>
public sealed class SpriteAtlas : IAssetSource<Sprite>
{
    private static readonly ConcurrentDictionary<string, SpriteAtlas> Loaded = new();

    private readonly Dictionary<string, Sprite> _sprites = [];

    private SpriteAtlas(string folder)
    {
        foreach (string file in Directory.GetFiles(folder, "*.atlas"))
            Add(folder, file);
    }

    private void Add(string folder, string file)
    {
        using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(file)));
        var textures = new TextureData[reader.ReadInt32()];
        for (int i = 0; i < textures.Length; i++)
            textures[i] = TextureData.Load(Path.Combine(folder, $"{reader.ReadString()}.texture"));
        for (int left = reader.ReadInt32(); left > 0; left--)
        {
            string name = reader.ReadString();
            var texture = textures[reader.ReadByte()];
            var (x, y, width, height, margin) = (reader.ReadUInt16(), reader.ReadUInt16(), reader.ReadUInt16(), reader.ReadUInt16(), reader.ReadUInt16());
            _sprites.Add(name, new(name, texture, width, height, margin,
                x / (float)texture.Width, y / (float)texture.Height, (x + width) / (float)texture.Width, (y + height) / (float)texture.Height));
        }
    }

    /// <summary>Where a sprite lies in its texture, in pixels from the top left.</summary>
    public readonly record struct Place(string Name, int Texture, int X, int Y, int Width, int Height, int Margin);

    public static SpriteAtlas Load(string contentFolder) =>
        Loaded.GetOrAdd(Path.Combine(contentFolder, "Icons"), static folder => new SpriteAtlas(folder));

    public bool Has(string name) => _sprites.ContainsKey(name);

    public bool TryGet(string name, [NotNullWhen(true)] out Sprite? sprite) => _sprites.TryGetValue(name, out sprite);

    Sprite? IAssetSource<Sprite>.Load(string address) => _sprites.GetValueOrDefault(address);

    public static byte[] Encode(IReadOnlyList<string> textures, IReadOnlyCollection<Place> places)
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(textures.Count);
        foreach (string texture in textures)
            writer.Write(texture);
        writer.Write(places.Count);
        foreach (var place in places)
        {
            writer.Write(place.Name);
            writer.Write((byte)place.Texture);
            foreach (int value in (ReadOnlySpan<int>)[place.X, place.Y, place.Width, place.Height, place.Margin])
                writer.Write((ushort)value);
        }
        return bytes.ToArray();
    }
}

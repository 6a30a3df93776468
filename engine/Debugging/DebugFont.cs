using System.Numerics;
using System.Runtime.InteropServices;
using ImGuiNET;

namespace Festival.Engine;

/// <summary>Gives the debug windows the game's own letters: the library's font knows neither accents nor Chinese.</summary>
public static class DebugFont
{
    /// <summary>The baked letters that it takes.</summary>
    public const string AtlasName = "console";

    private const float TextSize = 30, Ascent = 0.85f;

    /// <summary>The library wants a font of its own to start from; of it, only this character is taken.</summary>
    private static readonly ushort[] Nothing = GC.AllocateArray<ushort>(3, pinned: true);

    internal static unsafe void Build(ImFontAtlasPtr atlas, DebugDrawing drawing)
    {
        var letters = FontAtlas.Load(Session.Current.Options.ContentFolder, AtlasName);
        var face = letters.Face("text");
        (Nothing[0], Nothing[1]) = (1, 1);
        var config = new ImFontConfigPtr(ImGuiNative.ImFontConfig_ImFontConfig())
        {
            SizePixels = TextSize,
            GlyphRanges = Marshal.UnsafeAddrOfPinnedArrayElement(Nothing, 0),
        };
        var font = atlas.AddFontDefault(config);
        config.Destroy();

        var places = new List<(Glyph Glyph, int Place)>();
        foreach (int character in face.Characters)
        {
            ref readonly var glyph = ref face.Find(character);
            if (character is > 0 and < char.MaxValue)
                places.Add((glyph, atlas.AddCustomRectFontGlyph(font, (ushort)character, Width(glyph), Height(glyph), glyph.Advance * TextSize,
                    new Vector2(glyph.Left, Ascent - glyph.Top) * TextSize)));
        }
        atlas.Build();
        atlas.GetTexDataAsAlpha8(out byte* pixels, out int width, out int height, out _);
        byte[] field = letters.Texture.ReadPixels();
        foreach (var (glyph, place) in places)
        {
            var rect = atlas.GetCustomRectByIndex(place);
            for (int y = 0; y < rect.Height; y++)
                for (int x = 0; x < rect.Width; x++)
                {
                    var uv = new Vector2(float.Lerp(glyph.U0, glyph.U1, (x + 0.5f) / rect.Width), float.Lerp(glyph.V0, glyph.V1, (y + 0.5f) / rect.Height));
                    pixels[(rect.Y + y) * width + rect.X + x] = Coverage(letters.Texture, field, uv);
                }
        }
        drawing.Font = White(pixels, width, height);
    }

    private static int Width(in Glyph glyph) => glyph.IsEmpty ? 1 : (int)MathF.Ceiling((glyph.Right - glyph.Left) * TextSize);
    private static int Height(in Glyph glyph) => glyph.IsEmpty ? 1 : (int)MathF.Ceiling((glyph.Top - glyph.Bottom) * TextSize);

    private static byte Coverage(TextureData texture, byte[] field, Vector2 uv)
    {
        float x = uv.X * texture.Width - 0.5f, y = uv.Y * texture.Height - 0.5f;
        int column = Math.Clamp((int)x, 0, texture.Width - 2), row = Math.Clamp((int)y, 0, texture.Height - 2);
        int at = row * texture.Width + column;
        float upper = float.Lerp(field[at], field[at + 1], x - column), lower = float.Lerp(field[at + texture.Width], field[at + texture.Width + 1], x - column);
        float away = (0.5f - float.Lerp(upper, lower, y - row) / 255) * 2 * FontAtlas.Spread * TextSize;
        return (byte)(Math.Clamp(0.5f - away, 0, 1) * 255);
    }

    private static unsafe TextureData White(byte* alpha, int width, int height)
    {
        var pixels = new byte[width * height * 4];
        for (int i = 0; i < pixels.Length; i++)
            pixels[i] = alpha[i / 4];
        return new("debug font", width, height, TextureFormat.Premultiplied, pixels);
    }
}

namespace Festival.Engine;

/// <summary>A picture that shares its texture with others. V 0 is the texture's first row, at the picture's top.</summary>
/// <param name="Margin">Pixels on each side that only a sticker edge and its shadow take up.</param>
public sealed record Sprite(string Name, TextureData Texture, int Width, int Height, int Margin, float U0, float V0, float U1, float V1);

namespace Festival.Engine;

/// <summary>A picture that shares its texture with others. V 0 is the texture's first row, at the picture's top.</summary>
/// <param name="Margin">Pixels on each side that only a sticker edge and its shadow take up.</param>
public sealed record Sprite(string Name, TextureData Texture, int Width, int Height, int Margin, float U0, float V0, float U1, float V1)
{
    /// <summary>Brings a picture, and with it all that share its texture, to where they are drawn from. Otherwise whoever shows the first of them would stumble.</summary>
    public static void Prepare(string address)
    {
        if (Assets.Load<Sprite>(address) is { } picture)
            Session.Current.Options.Backend.Prepare(picture.Texture);
    }
}

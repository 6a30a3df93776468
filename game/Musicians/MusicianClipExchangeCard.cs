namespace Festival.Game.Musicians;

/// <summary>A quality in the ring of the fragment exchange.</summary>
public sealed class MusicianClipExchangeCard : Component
{
    public Panel Frame = null!;
    public Text Letter = null!;

    /// <summary>Enough fragments for an exchange.</summary>
    public SceneObject RedPoint = null!;

    public void SetData(MusicianClipExchangeShelf shelf)
    {
        Frame.Style = $"quality{shelf.Quality}";
        Letter.Value = $"{shelf.Quality}";
        RedPoint.SetActive(shelf.IsAffordable);
    }

    public void ShowLetter(bool isShown) => Letter.SetActive(isShown);
}

namespace Festival.Game.Musicians;

/// <summary>A quality in the ring of the fragment exchange.</summary>
public sealed class MusicianClipExchangeCard : Component
{
    public Panel Frame = null!;
    public SceneObject Fragment = null!;
    public Image Picture = null!;
    public Text Amount = null!;

    /// <summary>Enough fragments for an exchange.</summary>
    public SceneObject RedPoint = null!;

    public void SetData(MusicianClipExchangeShelf shelf)
    {
        Frame.Style = $"quality{shelf.Quality}";
        Picture.Source = $"fragment{shelf.Quality}";
        Amount.Value = FormatUtility.FormatNumber(App.Instance.MusicianManager.GetMusicianFragmentAmount(shelf.Quality), useSeparator: true);
        RedPoint.SetActive(shelf.IsAffordable);
    }

    /// <summary>Until something is chosen, which stands there then.</summary>
    public void ShowFragment(bool isShown) => Fragment.SetActive(isShown);
}

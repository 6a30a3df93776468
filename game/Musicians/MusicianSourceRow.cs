namespace Festival.Game.Musicians;

/// <summary>A way to somebody who is still to be found.</summary>
public sealed class MusicianSourceRow : Component
{
    public Button Btn = null!;
    public Image Icon = null!;
    public Text Title = null!;
    public Text Detail = null!;

    private Action? _go;

    protected override void Awake() => Btn.OnTap(() => _go!());

    /// <param name="isOpen">Grey as long as it leads nowhere; a tap tells why.</param>
    public void SetData(string? icon, string title, string detail, bool isOpen, Action go)
    {
        _go = go;
        Icon.Source = icon;
        Icon.Grey = isOpen ? 0 : 1;
        Title.Value = title;
        Detail.Value = detail;
    }
}

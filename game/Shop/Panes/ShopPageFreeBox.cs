namespace Festival.Game.Shop;

/// <summary>A box that is free now and then, and for an advert in between, a few times a day.</summary>
public sealed class ShopPageFreeBox : Component
{
    public readonly record struct State(bool IsFree, int Left, int Most);

    public Text TextAdBoxTimesLeft = null!;
    public Text TextDesc = null!;
    public Button BtnFree = null!;
    public AdPayButtons Payment = null!;

    private State _shown;

    public event Action? Opened;
    public event Action? Paid;

    public void Show(State state, VideoSceneId scene, double wait)
    {
        _shown = state;
        BtnFree.SetActive(state.IsFree);
        Payment.Object.SetActive(!state.IsFree && state.Left > 0);
        Payment.Show(scene);
        TextAdBoxTimesLeft.Value = $"{state.Left}/{state.Most}";
        ShowTime(wait);
    }

    /// <summary>Every second.</summary>
    /// <param name="wait">Until the next free one, or until there are new ones.</param>
    public void Follow(State state, VideoSceneId scene, double wait)
    {
        if (state == _shown)
            ShowTime(wait);
        else
            Show(state, scene, wait);
    }

    protected override void Awake()
    {
        BtnFree.OnTap(() => Opened?.Invoke());
        Payment.Paid += () => Paid?.Invoke();
    }

    private void ShowTime(double wait)
    {
        TextDesc.SetActive(!_shown.IsFree);
        if (!_shown.IsFree)
            TextDesc.Value = $"{UiUtility.GetText(_shown.Left > 0 ? "Shop_Gacha_Next" : "Shop_Gacha_Reset")} {FormatUtility.FormatTime(Math.Ceiling(wait))}";
    }
}

namespace Festival.Game.Shop;

/// <summary>To the tour fund, from pages where travellers come by. It is there once the open map has one to offer.</summary>
public sealed class TourFundButton : Component
{
    public SceneObject redPointWorldTour = null!;

    private static WorldTourFund Fund => App.Instance.SimManager.WorldTourFund;

    /// <summary>Whenever its page opens.</summary>
    public void Refresh()
    {
        Object.SetActive(Fund.IsBaseFunctionValid);
        redPointWorldTour.SetActive(Fund.MainPageEntryAttentionEnable);
    }

    protected override void Awake()
    {
        GetComponent<Button>()!.OnTap(OnClick);
        this.Listen<MapFund.FundChangeEvent>(OnFundChanged);
    }

    private void OnFundChanged(MapFund.FundChangeEvent e) => Refresh();

    private static void OnClick() => Fund.Enter();
}

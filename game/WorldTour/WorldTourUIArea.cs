namespace Festival.Game.WorldTour;

/// <summary>The map of an agency level, with a bubble for everything that can ever be offered there.</summary>
public sealed class WorldTourUIArea : Component
{
    private const string FirstShow = "第一个气泡", FirstReward = "世界巡演第一个气泡领取按钮";

    /// <summary>Of what a low window cuts off the map, this share more at the foot than at the head, where the title covers it anyway.</summary>
    private const float LowerShare = 0.25f;

    /// <summary>The agency level.</summary>
    public int Id;

    private List<WorldTourUIShowAction> _shows = [];
    private List<WorldTourUIAdShowAction> _adShows = [];
    private List<WorldTourGiftShowAction> _gifts = [];

    private static WorldTourManager Tour => App.Instance.WorldTourManager;

    public WorldTourUIShowAction? FindShow(int id) => _shows.Find(place => place.Id == id);
    public WorldTourUIAdShowAction? FindAdShow(int id) => _adShows.Find(place => place.Id == id);

    /// <summary>Which concert a hint points at: the one that asks for least.</summary>
    public WorldTourUIShowAction? EasiestShow => _shows.Where(static place => place.RefModel?.CurrentState == WorldTourShowActionState.WaitingTrigger).MinBy(static place => place.RefModel!.FameRequirement);
    public WorldTourUIShowAction? FirstCollectable => _shows.Find(static place => place.RefModel?.CurrentState == WorldTourShowActionState.WaitingComplete);

    /// <summary>Shows what is on the agency's list now.</summary>
    /// <param name="isAnimated">All of it comes in anew.</param>
    public void Refresh(bool isAnimated = false)
    {
        foreach (var place in _shows)
            place.SetData(Tour.ShowActionModelList.Find(show => show.Id == place.Id), isAnimated);
        foreach (var place in _adShows)
            place.SetData(Tour.AdShowActionModelList.Find(show => show.Id == place.Id), isAnimated);
        foreach (var gift in _gifts)
            gift.RefreshData();
        TutorialUiRef.UnRegisterId(FirstShow);
        TutorialUiRef.UnRegisterId(FirstReward);
        EasiestShow?.FristShowActionRef.RegisterId(FirstShow);
        FirstCollectable?.FristRewardActionRef.RegisterId(FirstReward);
    }

    protected override void Awake()
    {
        _shows = Object.GetComponentsInChildren<WorldTourUIShowAction>(includeInactive: true);
        _adShows = Object.GetComponentsInChildren<WorldTourUIAdShowAction>(includeInactive: true);
        _gifts = Object.GetComponentsInChildren<WorldTourGiftShowAction>(includeInactive: true);
        foreach (var place in (IEnumerable<WorldTourUIActionBase>)[.. _shows, .. _adShows, .. _gifts])
            place.Object.SetActive(false);
    }

    protected override void LateUpdate()
    {
        var map = Object.Widget!;
        map.Offset = new(0, -LowerShare * Math.Max(0, map.Bounds.Height - CanvasRoot.Current.Size.Y) / 2);
    }
}

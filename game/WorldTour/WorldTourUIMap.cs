using System.Collections;

namespace Festival.Game.WorldTour;

/// <summary>A map of the tour: its countries, how far the agency has come, and what the next concerts bring.</summary>
public sealed class WorldTourUIMap : MapWindowScrollable
{
    private const float JourneySeconds = 1.4f;

    /// <summary>Where the bus stands, seen from its country's middle.</summary>
    private static readonly Vector2 Stop = new(120, -80);

    public int Id;
    public List<UIMiniArea> AllMiniAreaList = [];
    public Image Bus = null!;
    public WorldTourBasementNode RectBasementNode = null!;
    public AreaRewardProgressBar RewardProgressBar = null!;
    public Text TextCountry = null!;
    public Text TextProgress = null!;

    private static WorldTourManager Tour => App.Instance.WorldTourManager;

    public override string MapName => UiUtility.GetText(TableManager.Tables.TbWorldTourMap[Id].NameIdt);

    /// <summary>What to do with a reward that can be taken.</summary>
    public Action<AreaExpRewardModel, SceneObject> OnGetReward { get; set; } = null!;

    public override void RefreshData()
    {
        foreach (var area in AllMiniAreaList)
            area.SetStyle(Tour.GetAreaState(area.Id));
        Bus.At = StopOf(Tour.Level);
        TextCountry.Value = UiUtility.GetText(Tour.IsFinished ? "WorldTourPage_AllFinished" : TableManager.Tables.TbWorldTourArea[Tour.Level].NameIdt);
        TextProgress.Value = Tour.IsFinished ? "" : Tour.GetLevelProcessText;
        RewardProgressBar.InitData(Tour.GetAreaRewards(), Tour.GetConditionValue, Tour.TourNum, OnGetReward);
    }

    /// <summary>One country is done, and its colours stay. The bus goes on to the next, which wakes up.</summary>
    /// <param name="next">Null after the last.</param>
    public IEnumerator PlayAreaCompleted(int former, int? next)
    {
        var (from, to) = (Find(former), next is { } id ? Find(id) : null);
        from.PrepareCompleteAnim();
        to?.PrepareUnlockAnim();
        Bus.At = StopOf(former);
        yield return from.PlayCompleteAnim();
        if (to == null)
            yield break;
        var (start, end) = (Bus.At, StopOf(to.Id));
        Bus.Flip = end.X < start.X;
        for (float seconds = 0; seconds < JourneySeconds; seconds += Time.UnscaledDelta)
        {
            Bus.At = Vector2.Lerp(start, end, Ease.InOutSine.At(seconds / JourneySeconds));
            yield return null;
        }
        Bus.At = end;
        yield return to.PlayUnlockAnim();
    }

    protected override void Awake()
    {
        base.Awake();
        foreach (var area in AllMiniAreaList)
            area.BtnClick.OnTap(() => OnAreaClick(area));
    }

    protected override void OnEnable() => Session.Current.Screen.Resized += RefreshData;

    protected override void OnDisable() => Session.Current.Screen.Resized -= RefreshData;

    private UIMiniArea Find(int id) => AllMiniAreaList.Find(area => area.Id == id)!;

    private Vector2 StopOf(int area) => Find(area).Object.Widget!.At + Stop;

    private void OnAreaClick(UIMiniArea area)
    {
        if (Tour.GetAreaState(area.Id) == WorldTourAreaState.Locked)
            RectBasementNode.ShowTipsAnim(area);
    }
}

namespace Festival.Game.Guides;

/// <summary>Puts good mood into a stage's jars, so that there is something to collect.</summary>
public sealed class GS_AddDVToStage : InstantGuideStep
{
    public int StageId;
    public DvType DvType;
    public int AddAmount;

    protected override void Do(TutorialManager guides) =>
        App.Instance.StageManager.AddDVToStageStorage(StageId, DvType == DvType.NormalDv ? new(AddAmount, 0) : new(0, AddAmount));
}

/// <summary>Lets the offer of extra cash come in.</summary>
public sealed class GS_ShowExCash : InstantGuideStep
{
    protected override void Do(TutorialManager guides) => (App.Instance.UIManager.GetPage(UIPageId.MainPage) as MainPage)?.ShowExCash();
}

/// <summary>Gives fragments of musicians.</summary>
public sealed class GS_AddMusicianToAccount : InstantGuideStep
{
    public MusicianQualityType QualityType;
    public int Amount = 1;

    protected override void Do(TutorialManager guides) => App.Instance.MusicianManager.AddMusicianFragment(QualityType, Amount);
}

/// <summary>Lets a star of the Season Ribbon fall. Without a season nothing falls.</summary>
public sealed class GS_SpawnStar : InstantGuideStep
{
    public bool IsDevZone;
    public int DevZoneId;
    public int FacilityId;

    /// <summary>The name by which later steps find the star.</summary>
    public string StarRefId = "";

    protected override void Do(TutorialManager guides)
    {
        var map = SimManager.Instance;
        if (map.SpawnStar(IsDevZone ? map.DevZoneMap[DevZoneId] : map.FacilityMap[FacilityId], isLesson: true) is { } star)
            star.btnStar.Object.GetOrAddComponent<TutorialUiRef>().RegisterId(StarRefId);
    }
}

/// <summary>Hangs likes on a fan fence.</summary>
public sealed class GS_AddLikesToCollector : InstantGuideStep
{
    public int DevZoneId;
    public int AddAmount;

    protected override void Do(TutorialManager guides) => App.Instance.LikesCollectManager.AddLikesToCollector(DevZoneId, AddAmount);
}

/// <summary>Fills the show tickets up to as many as come for free.</summary>
public sealed class GS_AddShowTicket : InstantGuideStep
{
    protected override void Do(TutorialManager guides)
    {
        int free = TheVocalSystemConfig.Instance.ShowTiscketFreeNum;
        App.Instance.AccountManager.AddShowTicket((int)Math.Clamp(free - App.Instance.AccountManager.GetShowTicket, 0, free));
    }
}

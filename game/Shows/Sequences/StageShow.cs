namespace Festival.Game.Shows;

/// <summary>Puts the shows of a stage on its boards. Their time is that of the programme: whoever comes late sees what he would have seen.</summary>
public sealed class StageShow : Component
{
    private static readonly string[] Ensembles = ["", "", "showDuo", "showTrio", "showQuartet"];

    private readonly List<StagePerformance> _performances = [];
    private DevZone _stage = null!;
    private ZoneSequence _zone = null!;
    private BlobRenderer _shadows = null!;

    protected override void Awake()
    {
        _stage = Object.GetComponentInParent<DevZone>()!;
        _zone = _stage.Object.GetOrAddComponent<ZoneSequence>();
        _shadows = Object.AddComponent<BlobRenderer>();
    }

    protected override void Update()
    {
        if (!_stage.IsBuilt || !App.Instance.ShowScheduleManager.GetstageActionRunnersData(_stage.DevZoneId, out var stage))
        {
            Clear();
            return;
        }
        Follow(stage.CurrentAction);
        Follow(stage.NextAction);
        foreach (var performance in _performances)
            performance.Step();
        _performances.RemoveAll(static performance => performance is { IsOver: true, Show.CurrPhase: ShowPhase.Closed });
        _zone.IsOnShow = _performances.Exists(static performance => performance is { HasBegun: true, IsOver: false });
    }

    protected override void LateUpdate()
    {
        _shadows.Clear();
        foreach (var performance in _performances)
            performance.AddShadows(_shadows);
    }

    /// <summary>There are no boards any more to stand on.</summary>
    private void Clear()
    {
        foreach (var performance in _performances)
            performance.End();
        _performances.Clear();
        _zone.IsOnShow = false;
    }

    private void Follow(ShowAction show)
    {
        if (show.IsShowSkip || !show.HasMusicians || show.CurrPhase is < ShowPhase.Preparing or > ShowPhase.PeopleLeaving)
            return;
        foreach (var performance in _performances)
            if (performance.Show == show)
                return;
        _performances.Add(new(Object, _stage.DevZoneId, show, SequenceOf(show), _performances.LastOrDefault()));
    }

    private static string SequenceOf(ShowAction show)
    {
        var musicians = show.MusicianIdList.FindAll(static id => id != ScheduleGroupArchive.EmptySlot);
        if (musicians.Count > 1)
            return Ensembles[Math.Min(musicians.Count, Ensembles.Length - 1)];
        if (!TutorialManager.IsGuideCompleted(TutorialManager.FirstGuide))
            return SimConfig.Instance.TutorialTimelinePath;
        // Each has several. They take turns instead of being drawn: whoever comes back in the middle sees the same one go on.
        var sequences = App.Instance.MusicianManager.GetMusicianModel(musicians[0])!.ShowSequenceAddressList;
        return sequences[(show.Day + show.ActionIndex) % sequences.Count];
    }
}

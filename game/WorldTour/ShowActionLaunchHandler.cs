namespace Festival.Game.WorldTour;

/// <summary>Who is to go to a concert. Nobody has left yet.</summary>
public sealed class ShowActionLaunchHandler(IShowActionPageDataProvider show, List<MusicianModel> allMusicians)
{
    public enum CellState { Idle, Chosen, InMission }

    public enum AutoSelectFailure { None, NotEnoughSinger, NotEnoughFame }

    private readonly List<MusicianModel> _chosen = [];

    /// <summary>In the order of their choice.</summary>
    public IReadOnlyList<MusicianModel> Chosen => _chosen;
    public List<int> ChosenMusicianIdList => _chosen.ConvertAll(static musician => musician.Id);
    public int CurrentTotalFame => _chosen.Sum(static musician => musician.Fame);
    public bool IsEnough => CurrentTotalFame >= show.FameRequirement;

    private bool IsFull => _chosen.Count >= show.MaxAssignCount;

    public CellState StateOf(MusicianModel musician) =>
        App.Instance.WorldTourManager.IsOnTour(musician.Id) ? CellState.InMission : _chosen.Contains(musician) ? CellState.Chosen : CellState.Idle;

    /// <summary>The chosen first, then the free and those abroad; the most famous of each in front.</summary>
    public List<MusicianModel> GetSorted() =>
        [.. allMusicians.OrderBy(musician => StateOf(musician) switch { CellState.Chosen => 0, CellState.Idle => 1, _ => 2 })
            .ThenByDescending(static musician => musician.Fame).ThenByDescending(static musician => musician.QualityType)];

    public bool AddMusicianToChosen(MusicianModel musician)
    {
        if (IsFull || StateOf(musician) != CellState.Idle)
            return false;
        _chosen.Add(musician);
        return true;
    }

    public bool RemoveMusicianFromChosen(MusicianModel musician) => _chosen.Remove(musician);

    /// <summary>Fills the free places with the most famous. Whom the player has chosen stays, unless only others are enough.</summary>
    public AutoSelectFailure AutoSelectMusicianToChosen()
    {
        var best = allMusicians.Where(musician => StateOf(musician) != CellState.InMission).OrderByDescending(static musician => musician.Fame).ToList();
        foreach (var musician in best)
            AddMusicianToChosen(musician);
        if (!IsEnough && best.Take(show.MaxAssignCount).Sum(static musician => musician.Fame) >= show.FameRequirement)
        {
            _chosen.Clear();
            _chosen.AddRange(best.Take(show.MaxAssignCount));
        }
        return IsEnough ? AutoSelectFailure.None : IsFull ? AutoSelectFailure.NotEnoughFame : AutoSelectFailure.NotEnoughSinger;
    }
}

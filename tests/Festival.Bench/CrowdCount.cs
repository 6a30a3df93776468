/*
 * Plays a festival frame by frame and keeps a tally of its visitors, which it prints as shares.
 * Run picks the festivals, and each Count starts a game and hands it to a new CrowdCount, so no
 * tally passes from one festival to the next. WatchDay then sets the order: the first minutes are
 * counted and printed, the festival fills up, the tallies are emptied, and a whole day is counted
 * for Print. In all three stretches Play drives the game, calling NoteChanges after each frame and
 * Look after every fifth; both find a visitor's notes through _guests.
 */
using Festival.Game;
using Festival.Game.Crowd;
using Festival.Game.DataTables;
using Festival.Game.Framework;
using Festival.Game.Shows;
using Festival.Game.Sim;
using Festival.Testing;

namespace Festival.Bench;

/// <summary>
/// count [SAVE | MAP LEVEL] [helicopters]: watches a whole festival day, and tells why people went home and with which face,
/// what they were doing, how busy each place was and how full the audiences were. Without a map: all of them at levels 2, 4 and 8.
/// </summary>
internal sealed class CrowdCount
{
    /// <summary>
    /// Seconds of play in a frame: a minute has 600 frames, and with a look at every fifth, a day
    /// of 24 minutes has 2,880 looks.
    /// </summary>
    private const double Frame = 0.1;
    private const int FramesPerLook = 5, MinutesOfVisit = 8, MinutesToFill = 15, MinutesOfDay = 24, MinutesBetweenHelicopters = 6;

    private readonly GameHost _game;
    private readonly bool _hasHelicopters;
    /// <summary>
    /// The notes on whoever an actor stands for at present. An actor object can come back as
    /// another visitor, so the entry is replaced and not kept for good.
    /// </summary>
    private readonly Dictionary<CrowdActor, Guest> _guests = [];
    private readonly List<Guest> _gone = [];
    private readonly Dictionary<string, double> _doing = [];
    /// <summary>
    /// Sums over all looks, by name, so owners of the same name share an entry. Four open places
    /// with one used in the first look and three in the second give 4 of 8, which is 50%.
    /// </summary>
    private readonly Dictionary<string, (double Open, double Used)> _places = [];
    private readonly SortedDictionary<int, List<int>> _audiences = [];
    private double _looks, _people;

    private CrowdCount(GameHost game, bool hasHelicopters) => (_game, _hasHelicopters) = (game, hasHelicopters);

    public static void Run(string[] args)
    {
        bool hasHelicopters = args.Contains("helicopters");
        // The word "helicopters" may stand anywhere, as it is taken out before the rest is
        // counted. One remaining word is taken for a save, even a number; none, or more than two,
        // leads to all nine runs.
        switch (args.Where(static word => word != "helicopters").ToArray())
        {
            case [var map, var level]:
                Count(int.Parse(map), int.Parse(level), hasHelicopters);
                break;
            case [var save]:
                Count(save, hasHelicopters);
                break;
            default:
                for (int map = 1; map <= 3; map++)
                    foreach (int level in (ReadOnlySpan<int>)[2, 4, 8])
                        Count(map, level, hasHelicopters);
                break;
        }
    }

    private static void Count(int map, int level, bool hasHelicopters)
    {
        using var game = FullFestival.Return(map, level);
        new CrowdCount(game, hasHelicopters).WatchDay($"Map {map}, level {level}");
    }

    /// <summary>A festival that somebody has really played, with a programme for the whole band. The save stays as it is.</summary>
    private static void Count(string save, bool hasHelicopters)
    {
        // The clock starts twelve hours after the file was last written, so it follows the file
        // and not the day of the run.
        using var game = GameHost.Start(new GameOptions { Save = save, SkipGuides = true, Utc = File.GetLastWriteTimeUtc(save).AddHours(12) });
        new SeasonedPlayer(game).GatherBand();
        new CrowdCount(game, hasHelicopters).WatchDay(Path.GetFileNameWithoutExtension(save));
    }

    private void WatchDay(string name)
    {
        // Must come before the first Play, or the first arrivals would have no time of coming. A
        // new Guest also takes the place of the one that the same actor stood for earlier.
        foreach (var spawner in SimManager.Instance.CrowdSpawnerList)
            spawner.OnSpawnEvent += actor => _guests[actor] = new Guest { Came = SimManager.Instance.RealTime, IsVip = spawner.SpawnEffectType == CrowdSpawnerEffectType.Vip };
        Play(MinutesOfVisit);
        Console.WriteLine($"\n{name}, in the first {MinutesOfVisit} minutes: {_gone.Count} go home, {Shares(_gone.CountBy(static guest => guest.Reason), _gone.Count)}; {Shares(_gone.SelectMany(static guest => guest.Faces).CountBy(static face => face), _gone.Count)}");
        Play(MinutesToFill - MinutesOfVisit);
        // _guests is left alone: those people are still on the map, and their time of coming is
        // needed when they leave during the day.
        _gone.Clear();
        _doing.Clear();
        _places.Clear();
        (_looks, _people) = (0, 0);
        // Registered only after the warm-up, so that the audiences are those of the counted day.
        MessageSystem.Register<ShowTakeActorCompleteEventData>(show =>
        {
            if (!_audiences.TryGetValue(show.StageId, out var shows))
                _audiences[show.StageId] = shows = [];
            shows.Add(show.TotalActorNumber);
        });
        Play(MinutesOfDay);
        Print(name);
    }

    private void Play(int minutes)
    {
        for (int frame = 0; frame < minutes * 60 / Frame; frame++)
        {
            if (_hasHelicopters && App.Instance.ExCustomerManager is { } pad)
            {
                // Due every 3,600 frames. The count begins anew with each Play, so one is also
                // sent in the first frame of each stretch: a day gets four, at minutes 0, 6, 12
                // and 18.
                if (frame % (int)(MinutesBetweenHelicopters * 60 / Frame) == 0)
                    pad.StartSpawnVipProcess(pad.RandomExtraCustomerCount(), isAutoSpawn: true, isAutoLeave: true);
                // One that the main screen offers waits for an advert.
                pad.AllowVipSpawn();
            }
            _game.Frame(Frame);
            // Comes before Look, which passes over the face of an actor that has no Guest yet.
            NoteChanges();
            if (frame % FramesPerLook == 0)
                Look();
        }
    }

    /// <summary>Who has begun something new, or is on his way home.</summary>
    private void NoteChanges()
    {
        foreach (var actor in CrowdActor.AllActorList)
        {
            // Nobody turns back from the exit here: an actor that was leaving and now does
            // something else is counted as a new visitor. Such a Guest, like one whose spawn
            // wasn't heard, has no time of coming.
            if (!_guests.TryGetValue(actor, out var guest) || guest.Ai is CrowdActorAi_Exit && actor.Ai is not CrowdActorAi_Exit)
                _guests[actor] = guest = new();
            if (guest.Ai == actor.Ai)
                continue;
            // Runs once for each departure, since guest.Ai is brought up to date below. Somebody
            // first seen on his way out has no earlier occupation to give a reason, and isn't
            // counted.
            if (actor.Ai is CrowdActorAi_Exit && guest.Ai != null)
            {
                (guest.Reason, guest.Went) = (ReasonAfter(guest.Ai), SimManager.Instance.RealTime);
                _gone.Add(guest);
            }
            guest.Ai = actor.Ai;
        }
    }

    /// <summary>
    /// Infers the reason from what the visitor did last before the exit. The two narrower cases
    /// must stay above the plain interaction, which would otherwise take them too.
    /// </summary>
    private static string ReasonAfter(CrowdActorAi? last) => last switch
    {
        CrowdActorAi_Interaction { TargetDevZone.Info.Type: DevZoneType.Stage } => "after a show",
        CrowdActorAi_Interaction { TargetDevZone.Info.Type: DevZoneType.Waiting } => "without a show",
        CrowdActorAi_Interaction => "for building works",
        _ => "without a ticket",
    };

    private void Look()
    {
        (_looks, _people) = (_looks + 1, _people + CrowdActor.AllActorList.Count);
        // A bubble is traced to its visitor through the parent of what it follows. Faces shown on
        // the way home still count, because _gone holds the same Guest object.
        foreach (var face in App.Instance.UIManager.WorldUICanvas.GetComponentsInChildren<CrowdEmojiBubble>())
            if (face.transFollowTarget?.Parent?.GetComponent<CrowdActor>() is { } actor && _guests.TryGetValue(actor, out var guest))
                guest.Faces.Add(face.ImgEmoji.Source!);
        foreach (var actor in CrowdActor.AllActorList)
            _doing[DoingOf(actor)] = _doing.GetValueOrDefault(DoingOf(actor)) + 1;
        // The area itself is put before its facilities, so that its own places are counted like
        // theirs.
        foreach (var owner in SimManager.Instance.DevZoneList.SelectMany(static area => area.FacilitieList.Prepend<Upgradable>(area)).Where(static owner => owner.IsBuilt && owner.InteractionPointList.Count > 0))
        {
            var fixedPlaces = owner.InteractionPointList.Where(static place => place.Type == InteractionPointType.Fixed && place.IsOpen).ToList();
            var (open, used) = _places.GetValueOrDefault(owner.Name);
            _places[owner.Name] = (open + fixedPlaces.Count, used + fixedPlaces.Count(static place => place.IsUsing));
        }
    }

    /// <summary>
    /// The first match wins, so the order matters: a leaver who walks is "going home", somebody
    /// walking to a stage is "walking", and one at a fixed place of a waiting area is "waiting for
    /// a show". Each actor gets one answer per look, so the shares add up to 100%.
    /// </summary>
    private static string DoingOf(CrowdActor actor) => actor.Ai switch
    {
        CrowdActorAi_Exit => "going home",
        _ when actor.IsMoving => "walking",
        CrowdActorAi_EntranceRange => "looking about",
        CrowdActorAi_Interaction { TargetDevZone.Info.Type: DevZoneType.Stage } => "at a stage",
        CrowdActorAi_Interaction { Target: DevZone { Info.Type: DevZoneType.Waiting } or Facility { OwnerDevZone.Info.Type: DevZoneType.Waiting } } => "waiting for a show",
        CrowdActorAi_Interaction { TargetInteractionPoint.Type: InteractionPointType.Fixed } => "being served",
        _ => "in line",
    };

    private void Print(string name)
    {
        // Guests without a known time of coming have 0 there and are left out of the average stay,
        // though they count among those who go home.
        Console.WriteLine($"\n{name}: {_people / _looks:0} people, {_gone.Count} go home in a day, after {_gone.Where(static guest => guest.Came > 0).Average(static guest => guest.Went - guest.Came) / 60:0.0} minutes");
        Console.WriteLine($"  they go      {Shares(_gone.CountBy(static guest => guest.Reason), _gone.Count)}");
        if (_gone.Count(static guest => guest.IsVip) is > 0 and var flown)
            Console.WriteLine($"  those flown  {Shares(_gone.Where(static guest => guest.IsVip).CountBy(static guest => guest.Reason), flown)}");
        Console.WriteLine($"  faces        {Shares(_gone.SelectMany(static guest => guest.Faces).CountBy(static face => face), _gone.Count)}");
        Console.WriteLine($"  they are     {string.Join(", ", _doing.OrderByDescending(static what => what.Value).Select(what => $"{what.Key} {what.Value / _people:0%}"))}");
        // The lower bound of 1 turns a place that never had an open fixed point into 0% instead of
        // a division by zero.
        Console.WriteLine($"  busy         {string.Join(", ", _places.Select(static place => $"{place.Key} {place.Value.Used / Math.Max(1, place.Value.Open):0%}"))}");
        foreach (var (stage, shows) in _audiences)
            Console.WriteLine($"  stage {stage,-7}{string.Join(' ', shows)} of {TableManager.Tables.TbStageInfo.Get(stage).MaxAudienceCapacity}");
    }

    /// <summary>
    /// The shares are of people, not of entries: a visitor who showed two faces counts under both,
    /// so faces may add up to more than 100%.
    /// </summary>
    private static string Shares(IEnumerable<KeyValuePair<string, int>> counts, int all) =>
        string.Join(", ", counts.OrderByDescending(static what => what.Value).Select(what => $"{what.Key} {what.Value / (double)all:0.0%}"));

    private sealed class Guest
    {
        public double Came, Went;
        public bool IsVip;
        public string Reason = "";
        /// <summary>
        /// A set, so that a bubble seen in ten looks still counts once for its visitor.
        /// </summary>
        public HashSet<string> Faces { get; } = [];
        /// <summary>
        /// What the actor was doing when last noted; null until the first note.
        /// </summary>
        public CrowdActorAi? Ai;
    }
}

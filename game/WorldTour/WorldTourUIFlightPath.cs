namespace Festival.Game.WorldTour;

/// <summary>A country's road, from its bus stop past all halls, and the buses that are on it while their concerts run.</summary>
public sealed class WorldTourUIFlightPath : Component
{
    /// <summary>From one bus to the next, along the road and beside it. Bends bring them closer.</summary>
    private const float Room = 175, RoomBeside = 110;

    /// <summary>Along the road, to the hall: a bus stops in front of it.</summary>
    private const float Forecourt = 90;

    /// <summary>Of a bus that makes room for others, or overtakes them.</summary>
    private const float Hurry = 70;

    /// <summary>From the middle of the map, as its places are: "x y 0" for each bend.</summary>
    public Spline Road = null!;

    /// <summary>The same in a wide window.</summary>
    public Spline WideRoad = null!;

    /// <summary>The last concert before the water, and the first behind it. The shore lies halfway to the next hall. 0: there is water at the stop.</summary>
    public int SeaFrom;
    public int SeaTo;

    public List<Image> Buses = [];

    private readonly List<Ride> _rides = [];
    private SplinePath _way = null!;
    private (float From, float To) _sea;

    /// <summary>On the road is whose concert runs now.</summary>
    public void Refresh(List<WorldTourUIShowAction> places)
    {
        foreach (var home in _rides.FindAll(static ride => !ride.Place.IsRunning))
        {
            home.Bus.SetActive(false);
            _rides.Remove(home);
        }
        foreach (var place in places)
            if (place.IsRunning && !_rides.Exists(ride => ride.Place == place) && Buses.Find(static bus => !bus.Object.ActiveSelf) is { } bus)
            {
                bus.Source = "tourCoach";
                bus.SetActive(true);
                _rides.Add(new(place, bus) { End = DistanceOf(place) });
            }
        Drive(0);
    }

    /// <summary>The window has another shape, and the country with it.</summary>
    public void Lay(bool isWide, List<WorldTourUIShowAction> places)
    {
        _way = new([isWide ? WideRoad : Road], Matrix4x4.Identity);
        _sea = ((Find(SeaFrom) + Find(SeaFrom + 1)) / 2, Find(SeaTo));
        foreach (var ride in _rides)
            (ride.End, ride.Along) = (DistanceOf(ride.Place), null);

        float Find(int concert) => places.Find(place => place.Id == concert) is { } place ? DistanceOf(place) : 0;
    }

    protected override void Update() => Drive(Time.UnscaledDelta);

    private void Drive(float seconds)
    {
        foreach (var ride in _rides)
            ride.Goal = ride.End * ride.Place.Progress;
        _rides.Sort(static (one, other) => one.Goal.CompareTo(other.Goal));
        // Whoever sets out behind another lets him drive on a little.
        float free = 0;
        foreach (var ride in _rides)
        {
            float goal = Math.Min(Math.Max(ride.Goal, free), ride.End), along = ride.Along ?? goal;
            ride.Along = along + Math.Clamp(goal - along, -Hurry * seconds, Hurry * seconds);
            free = goal + Room;
        }
        foreach (var ride in _rides)
            Place(ride);
    }

    private void Place(Ride ride)
    {
        float along = ride.Along!.Value, aside = 0;
        // Side by side while one overtakes the other.
        foreach (var other in _rides)
            if (other != ride)
                aside += Math.Max(0, 1 - Math.Abs(other.Along!.Value - along) / Room) * (other.End < ride.End || other.End == ride.End && other.Place.Id < ride.Place.Id ? 0.5f : -0.5f);
        var (here, ahead) = (At(along), At(along + 8) - At(along - 8));
        bool isAtSea = along >= _sea.From && along < _sea.To;
        if (isAtSea != ride.IsAtSea)
            (ride.IsAtSea, ride.Bus.Source) = (isAtSea, isAtSea ? "tourCoachRaft" : "tourCoach");
        ride.Bus.At = here + Vector2.Normalize(new(-ahead.Y, ahead.X)) * aside * RoomBeside;
        if (Math.Abs(ahead.X) > 4)
            ride.Bus.Flip = ahead.X < 0;
    }

    private Vector2 At(float distance)
    {
        var place = _way.Evaluate(distance);
        return new(place.X, place.Y);
    }

    private float DistanceOf(WorldTourUIActionBase place)
    {
        const float Step = 10;
        float best = 0;
        for (float distance = 0; distance < _way.Length; distance += Step)
            if (Vector2.Distance(At(distance), place.Place) < Vector2.Distance(At(best), place.Place))
                best = distance;
        return Math.Max(0, best - Forecourt);
    }

    private sealed class Ride(WorldTourUIShowAction place, Image bus)
    {
        public readonly WorldTourUIShowAction Place = place;
        public readonly Image Bus = bus;

        /// <summary>Along the road: where it ends, where the clock wants the bus, and where it is.</summary>
        public float End, Goal;
        public float? Along;
        public bool IsAtSea;
    }
}

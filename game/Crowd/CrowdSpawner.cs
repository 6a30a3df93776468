namespace Festival.Game.Crowd;

public enum CrowdSpawnerEffectType { IntervalSpawn, Vehicle, Vip }

/// <summary>Brings visitors onto the map, a wave at a time: as many as the areas and facilities behind it attract.</summary>
public sealed class CrowdSpawner : Component
{
    /// <summary>Visitors in a wave.</summary>
    public int SpawnCount = 5;
    public CrowdSpawnerEffectType SpawnEffectType;

    /// <summary>On foot: real seconds between two visitors.</summary>
    public Vector2 IntervalRange = new(0.3f, 1);

    // By car or bus. A parking car drives in (curve 0), backs out (1) and drives away (2); all others only drive in (0) and away (1).
    public VehicleType VehicleType;
    public SplineContainer? ParkingSplineContainer;
    public SplineContainer? NotParkingSplineContainer;

    // By helicopter.
    public HelicopterFlight? TimelineHelicopterIn;
    public HelicopterFlight? TimelineHelicopterOut;

    public List<CrowdSpawnerUnlockCondition> UnlockConditions = [];

    /// <summary>The step of the map's flow graph that takes over everybody who arrives here.</summary>
    public string TransitStateId = "";

    // What attracts the visitors.
    public List<DevZone> DevZoneList = [];
    public List<Facility> FacilityList = [];

    /// <summary>It belongs to the facility on its object or above, which attracts visitors too.</summary>
    public bool OwnerFacility = true;
    public int OwnerFacilityUnlockLevel = 1;

    /// <summary>The waves that are under way.</summary>
    public List<CrowdSpawnerEffect> EffectList { get; } = [];

    public void SpawnOneWave(int spawnCount) { }
}

/// <summary>An area that must have reached a level.</summary>
public sealed class CrowdSpawnerUnlockCondition
{
    public int DevZoneId;
    public int DevZoneLevel;
}

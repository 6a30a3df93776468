namespace Festival.Game.Crowd;

/// <summary>The sources of visitors that share a facility, such as the bays of a car park: each wave comes to one of them.</summary>
internal sealed class SpawnerGroups
{
    private readonly Dictionary<Facility, List<CrowdSpawner>> _members = [];
    private readonly List<CrowdSpawner> _open = [];
    private long _staggers;

    public void Clear() => _members.Clear();

    public void Add(Facility facility, CrowdSpawner spawner)
    {
        if (!_members.TryGetValue(facility, out var members))
            _members[facility] = members = [];
        members.Add(spawner);
    }

    public CrowdSpawner? DriverOf(Facility facility) => _members[facility].Find(static member => member.IsUnlocked && member.IsActiveAndEnabled);

    public CrowdSpawner DrawMember(Facility facility)
    {
        _open.Clear();
        foreach (var member in _members[facility])
            if (member.IsUnlocked && member.IsActiveAndEnabled)
                _open.Add(member);
        return _open.RandomElement();
    }

    public long NextStagger() => _staggers++;
}

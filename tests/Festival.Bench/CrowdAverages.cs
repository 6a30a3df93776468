using Festival.Game.Crowd;
using Festival.Game.DataTables;

namespace Festival.Bench;

/// <summary>Where the visitors were, on average of the last looks. A show sends a hundred of them home at once, so few looks say little.</summary>
internal sealed class CrowdAverages(int looks)
{
    private const float HalfMap = 50;

    private readonly Queue<(int All, int Hall, int Queues)> _seen = [];

    public int All => (int)_seen.Average(static look => look.All);
    public int Hall => (int)_seen.Average(static look => look.Hall);
    public int Queues => (int)_seen.Average(static look => look.Queues);

    public void Add()
    {
        var (all, hall, queues) = (0, 0, 0);
        foreach (var actor in CrowdActor.AllActorList)
        {
            // Whoever is on the road home has left; whoever comes along it is as good as there.
            if (MathF.Abs(actor.ShowPosition.X) <= HalfMap || actor.Ai is not CrowdActorAi_Exit)
                all++;
            if (actor.Ai is not CrowdActorAi_Interaction visit)
                continue;
            if (visit.TargetDevZone is { } area && area.Info.Type == DevZoneType.Waiting)
                hall++;
            else if (visit.TargetInteractionPoint is { Type: InteractionPointType.Queue })
                queues++;
        }
        _seen.Enqueue((all, hall, queues));
        if (_seen.Count > looks)
            _seen.Dequeue();
    }
}

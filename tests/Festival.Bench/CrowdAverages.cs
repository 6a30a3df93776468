using Festival.Game.Crowd;
using Festival.Game.DataTables;

namespace Festival.Bench;

/// <summary>Where the visitors were, on average.</summary>
internal sealed class CrowdAverages
{
    private const float HalfMap = 50;

    private int _times, _all, _hall, _queues;

    public int Times => _times;
    public int All => _all / _times;
    public int Hall => _hall / _times;
    public int Queues => _queues / _times;

    public void Add()
    {
        _times++;
        foreach (var actor in CrowdActor.AllActorList)
        {
            // Whoever is on the road home has left; whoever comes along it is as good as there.
            if (MathF.Abs(actor.ShowPosition.X) <= HalfMap || actor.Ai is not CrowdActorAi_Exit)
                _all++;
            if (actor.Ai is not CrowdActorAi_Interaction visit)
                continue;
            if (visit.TargetDevZone is { } area && area.Info.Type == DevZoneType.Waiting)
                _hall++;
            else if (visit.TargetInteractionPoint is { Type: InteractionPointType.Queue })
                _queues++;
        }
    }
}

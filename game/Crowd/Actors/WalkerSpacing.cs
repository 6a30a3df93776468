using System.Runtime.InteropServices;

namespace Festival.Game.Crowd;

/// <summary>Who is where: people go round each other, and make room for those who come too close.</summary>
internal sealed class WalkerSpacing
{
    private const float CellSize = 1;

    /// <summary>People follow each other more closely than they walk side by side: hats are wide.</summary>
    private const float RoomAhead = 0.7f, RoomAside = 0.85f;

    /// <summary>What he sees of the others, and for how many seconds he knows where they will be.</summary>
    private const float ViewAhead = 1, ViewWidth = 1.4f, Foresight = 1;
    private const float Haste = 0.5f;
    private const int Cells = 1 << 12;

    /// <summary>From the middle of one person to that of the next when their shoulders touch.</summary>
    private const float Body = 0.62f;

    /// <summary>Of two who want through the same gap, the one who has waited so many seconds longer goes first.</summary>
    private const float Patience = 0.4f;

    /// <summary>From further away nobody touches him before the next look: so much, and what two who are as quick as he walk meanwhile.</summary>
    private const float Reach = 0.4f, ReachSeconds = 0.3f;

    /// <summary>Frames from one look to the next: meanwhile nobody gets far.</summary>
    private const int Interval = 4;

    // Those in one cell are a chain through the list; 0 ends it. Who stands has no way.
    private readonly int[] _first = new int[Cells];
    private readonly List<(Vector2 Place, Vector2 Way, int Next)> _people = [default];
    private readonly List<(CrowdActor One, CrowdActor Other)> _close = [];
    private int _frame;

    public void Update(List<CrowdActor> crowd)
    {
        _frame = (_frame + 1) % Interval;
        if (_frame != 0)
            return;
        Array.Clear(_first);
        _people.RemoveRange(1, _people.Count - 1);
        _close.Clear();
        foreach (var actor in crowd)
        {
            if (!actor.IsModelVisible || actor.IsAloft)
            {
                _people.Add(default);
                continue;
            }
            var place = new Vector2(actor.ShowPosition.X, actor.ShowPosition.Z);
            ref int first = ref _first[CellOf((int)MathF.Floor(place.X / CellSize), (int)MathF.Floor(place.Y / CellSize))];
            _people.Add((place, actor.IsMoving ? actor.Heading * actor.FinalMoveSpeed : default, first));
            first = _people.Count - 1;
        }
        var all = CollectionsMarshal.AsSpan(_people);
        for (int i = 0; i < crowd.Count; i++)
        {
            if (crowd[i].IsMoving)
                LookRound(crowd[i], i + 1, all);
            if (crowd[i].IsMoving || crowd[i].IsOffPost)
                FindClose(crowd, i + 1, all);
        }
    }

    /// <summary>Once everybody has taken his step: whoever stands in somebody else moves over, and so does the other one.</summary>
    public void KeepApart()
    {
        foreach (var (one, other) in CollectionsMarshal.AsSpan(_close))
        {
            var way = other.ShowPosition - one.ShowPosition;
            float square = way.X * way.X + way.Z * way.Z;
            if (square >= Body * Body)
                continue;
            float distance = MathF.Sqrt(square);
            way = distance > 0.01f ? new Vector3(way.X, 0, way.Z) / distance : Vector3.UnitX;
            float overlap = Body - distance;
            if (IsFirst(one, other) is { } isOneFirst)
            {
                var (first, second, aside) = isOneFirst ? (one, other, way * overlap) : (other, one, way * -overlap);
                if (!second.LetPass(aside))
                    first.Hold(-aside);
                continue;
            }
            bool canOther = other.CanMoveOver;
            bool hasOne = one.CanMoveOver && one.MoveOver(way * -(canOther ? overlap / 2 : overlap));
            bool hasOther = canOther && other.MoveOver(way * (hasOne ? overlap / 2 : overlap));
            // No room beside one of them, or he is about to arrive: then one after the other.
            if (!hasOne)
                one.Hold(way * -overlap);
            if (!hasOther)
                other.Hold(way * overlap);
        }
    }

    /// <summary>Null as long as both get on.</summary>
    private static bool? IsFirst(CrowdActor one, CrowdActor other)
    {
        float longer = one.HeldSeconds - other.HeldSeconds;
        return MathF.Abs(longer) > Patience ? longer > 0 : one.HeldSeconds > 2 * Patience ? true : null;
    }

    private void FindClose(List<CrowdActor> crowd, int self, ReadOnlySpan<(Vector2 Place, Vector2 Way, int Next)> people)
    {
        var place = people[self].Place;
        float reach = Reach + crowd[self - 1].FinalMoveSpeed * ReachSeconds;
        int toX = (int)MathF.Floor((place.X + reach) / CellSize), toZ = (int)MathF.Floor((place.Y + reach) / CellSize);
        for (int x = (int)MathF.Floor((place.X - reach) / CellSize); x <= toX; x++)
            for (int z = (int)MathF.Floor((place.Y - reach) / CellSize); z <= toZ; z++)
                for (int i = _first[CellOf(x, z)]; i != 0; i = people[i].Next)
                    if (i != self && (i > self || !(crowd[i - 1].IsMoving || crowd[i - 1].IsOffPost)) && Vector2.DistanceSquared(place, people[i].Place) < reach * reach)
                        _close.Add((crowd[self - 1], crowd[i - 1]));
    }

    /// <summary>Steps aside in time for those whom he would run into.</summary>
    private void LookRound(CrowdActor walker, int self, ReadOnlySpan<(Vector2 Place, Vector2 Way, int Next)> people)
    {
        var (place, way, _) = people[self];
        var heading = walker.Heading;
        var view = place + heading * ViewAhead;
        bool isHeldUp = false;
        float aside = 0;
        int toX = (int)MathF.Floor((view.X + ViewWidth) / CellSize), toZ = (int)MathF.Floor((view.Y + ViewWidth) / CellSize);
        for (int x = (int)MathF.Floor((view.X - ViewWidth) / CellSize); x <= toX; x++)
            for (int z = (int)MathF.Floor((view.Y - ViewWidth) / CellSize); z <= toZ; z++)
                for (int i = _first[CellOf(x, z)]; i != 0; i = people[i].Next)
                {
                    var toOther = people[i].Place - place;
                    var closing = way - people[i].Way;
                    float speed = closing.LengthSquared();
                    float soon = speed > 0.01f ? Math.Clamp(Vector2.Dot(toOther, closing) / speed, 0, Foresight) : 0;
                    var passing = toOther - closing * soon;
                    float square = passing.LengthSquared();
                    if (square >= RoomAside * RoomAside || i == self)
                        continue;
                    bool isSameWay = Vector2.Dot(people[i].Way, heading) > 1;
                    isHeldUp |= isSameWay && toOther.LengthSquared() < RoomAhead * RoomAhead && Vector2.Dot(toOther, heading) > 0.02f;
                    float toRight = passing.Y * heading.X - passing.X * heading.Y;
                    // Of two right behind each other, the one who set out later gives way to the left. Two who meet keep to the right.
                    bool isOnRight = MathF.Abs(toRight) > 0.05f ? toRight > 0 : isSameWay && i < self;
                    aside += (isOnRight ? -1 : 1) * (1 - soon / Foresight) * (1 - MathF.Sqrt(square) / RoomAside);
                }
        walker.IsHeldUp = isHeldUp;
        // Somebody between two others doesn't tremble from one to the other.
        walker.SideStep = aside == 0 ? 0 : float.Lerp(walker.SideStep, Math.Clamp(2 * aside, -1, 1), Haste);
    }

    private static int CellOf(int x, int z) => (x * 73 + z * 1021) & (Cells - 1);
}

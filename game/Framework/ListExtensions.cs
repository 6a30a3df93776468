namespace Festival.Game.Framework;

public static class ListExtensions
{
    public static bool IsInRange<T>(this List<T> list, int value) => value >= 0 && value < list.Count;

    public static T RandomElement<T>(this List<T> list) => list[Session.Current.Random.Next(list.Count)];

    /// <summary>The heavier ones come more often.</summary>
    public static T RandomElement<T>(this List<T> list, Func<T, int> weight) => list[list.WeightedRandom([.. list.Select(weight)])];

    /// <summary>Moves the last element into the gap, so the order changes.</summary>
    public static void RemoveAtFast<T>(this List<T> list, int index)
    {
        list[index] = list[^1];
        list.RemoveAt(list.Count - 1);
    }

    public static void RemoveFast<T>(this List<T> list, T element)
    {
        int index = list.IndexOf(element);
        if (index >= 0)
            list.RemoveAtFast(index);
    }

    public static void Shuffle<T>(this List<T> list) => Session.Current.Random.Shuffle(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(list));

    /// <summary>As tables write ranges of whole numbers: [a] from a on; [a, b] from a to b; [] at 0 only.</summary>
    public static bool Covers(this List<int> range, int value) => range switch
    {
        [] => value == 0,
        [var from] => value >= from,
        [var from, var to, ..] => value >= from && value <= to,
    };

    /// <summary>Draws an index of the list by the weight that stands at the same place.</summary>
    public static int WeightedRandom<T>(this List<T> list, List<int> weights)
    {
        if (weights.Count < list.Count)
        {
            Log.Warning("权重个数应等于列表元素个数");
            return 0;
        }
        long total = 0;
        for (int i = 0; i < list.Count; i++)
            total += Math.Max(0, weights[i]);
        long draw = Session.Current.Random.NextInt64(total);
        for (int i = 0; i < list.Count; i++)
        {
            if (draw < weights[i])
                return i;
            draw -= Math.Max(0, weights[i]);
        }
        return 0;
    }
}

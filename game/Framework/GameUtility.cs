namespace Festival.Game.Framework;

/// <summary>The game's dice, and small things that every feature needs.</summary>
public static class GameUtility
{
    private static Random Random => Session.Current.Random;

    /// <summary>True once the game is closing: nothing is handed back to its pool any more.</summary>
    public static bool IsApplicationQuit => Session.Current.IsQuitting;

    public static float RandomUniform() => Random.NextSingle();
    public static bool RandomChance(float rate) => RandomUniform() <= rate;
    public static float RandomFloat(float fmin, float fmax) => fmin + (fmax - fmin) * RandomUniform();

    /// <summary>Both bounds can come up.</summary>
    public static int RandomInt(int imin, int imax) => imax <= imin ? imax : (int)Random.NextInt64(imin, imax + 1L);

    /// <summary>Draws a key by its weight.</summary>
    public static TKey? RandomRate<TKey>(Dictionary<TKey, float> dictionary) where TKey : notnull
    {
        double total = 0;
        foreach (float weight in dictionary.Values)
            total += Math.Max(0, weight);
        if (total <= 0)
        {
            Log.Warning(" RandomRate total <= 0 !!! ");
            return dictionary.FirstOrDefault(entry => entry.Value >= 0).Key;
        }

        double draw = Random.NextDouble() * total;
        TKey? last = default;
        foreach (var (key, weight) in dictionary)
        {
            if (weight <= 0)
                continue;
            last = key;
            draw -= weight;
            if (draw <= 0)
                break;
        }
        return last;
    }

    /// <summary>As somebody walks on a level map: heights don't count.</summary>
    public static float GroundDistance(Vector3 one, Vector3 other) => Vector2.Distance(new(one.X, one.Z), new(other.X, other.Z));

    /// <summary>Switches several objects at once; missing ones are passed over.</summary>
    public static void SetActive(bool active, params ReadOnlySpan<SceneObject?> objects)
    {
        foreach (var item in objects)
            if (item.Exists())
                item.SetActive(active);
    }
}

namespace Festival.Content;

/// <summary>How the places of the festival are numbered. Areas of the same kind have the same number on every map.</summary>
internal static class Ids
{
    public static int Area(int map, int area) => 1000 * map + area;

    /// <summary>The first nine areas of the first map came before the rule.</summary>
    public static int Facility(int map, int area, int item) => map == 1 && area < 10 ? 1000 + 100 * area + item : 10000 * map + 100 * area + item;
}

namespace Festival.Content;

/// <summary>How the ids of areas, facilities and chapters are built. Scenes carry them, and code names a few.</summary>
internal static class Ids
{
    public const int LastMap = 3;

    public static int Area(int map, int number) => 1000 * map + number;

    /// <summary>The first nine areas of map 1 have shorter ids: the bus is 1101.</summary>
    public static int Facility(int map, int area, int number) => (map == 1 && area < 10 ? 1000 : 10000 * map) + 100 * area + number;
}

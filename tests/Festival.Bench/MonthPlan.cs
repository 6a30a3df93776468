namespace Festival.Bench;

/// <summary>
/// How a month of play was planned, for the two players that the numbers of the economy were made for. Visitors are those of
/// four minutes, as <see cref="Month"/> counts them too: from one minute to the next a show sends a third of them home.
/// </summary>
internal static class MonthPlan
{
    /// <summary>The days on which the second and the third map open.</summary>
    public static readonly double[] KeenJourneys = [2.5, 13.2], CasualJourneys = [4, 20.4];

    public static readonly MonthRow[] Keen =
    [
        new("minute 10", 22, 1, 22, 1_387, 7, 8, 1, 9, 89, 42, 5, "45"),
        new("minute 20", 36, 1, 36, 2_502, 8, 11, 1, 11, 128, 51, 13, "46"),
        new("minute 30", 54, 1, 54, 3_568, 9, 12, 2, 13, 193, 61, 18, "80"),
        new("minute 40", 66, 1, 66, 4_611, 10, 13, 2, 14, 220, 91, 21, "80"),
        new("minute 60", 94, 1, 94, 6_060, 11, 13, 2, 16, 284, 76, 23, "77+111"),
        new("day 1", 184, 1, 184, 12_576, 14, 17, 4, 19, 470, 180, 43, "80+160"),
        new("day 2", 262, 2, 1, 2_464, 18, 20, 6, 21, 0, 0, 0, "-"),
        new("day 3", 358, 2, 97, 52_264, 24, 26, 6, 22, 285, 68, 32, "100"),
        new("day 7", 549, 2, 288, 170_423, 29, 30, 10, 23, 568, 213, 54, "100+180"),
        new("day 14", 773, 3, 123, 217_244, 40, 32, 21, 24, 303, 74, 34, "95+77"),
        new("day 30", 1106, 3, 456, 1_133_137, 45, 35, 33, 24, 589, 173, 50, "120+200+200"),
    ];

    public static readonly MonthRow[] Casual =
    [
        new("minute 10", 24, 1, 24, 1_636, 8, 9, 2, 9, 91, 40, 7, "45"),
        new("minute 20", 83, 1, 83, 5_514, 10, 12, 3, 15, 248, 109, 16, "80"),
        new("minute 30", 133, 1, 133, 8_263, 12, 12, 4, 17, 342, 134, 29, "80+112"),
        new("day 1", 135, 1, 135, 8_623, 13, 12, 4, 17, 358, 135, 34, "80+112"),
        new("minute 40", 159, 1, 159, 10_512, 14, 14, 5, 18, 377, 117, 37, "80+128"),
        new("minute 60", 210, 1, 210, 13_982, 14, 16, 5, 19, 456, 185, 35, "80+160"),
        new("day 2", 212, 1, 212, 14_090, 14, 16, 5, 19, 458, 195, 40, "80+160"),
        new("day 3", 252, 1, 252, 15_894, 14, 18, 6, 20, 463, 126, 42, "80+160"),
        new("day 7", 454, 2, 196, 114_927, 28, 24, 9, 23, 499, 156, 44, "100+180"),
        new("day 14", 584, 2, 326, 172_040, 29, 29, 16, 23, 545, 174, 53, "100+180"),
        new("day 30", 979, 3, 336, 873_200, 45, 35, 22, 24, 499, 112, 46, "120+151+149"),
    ];
}

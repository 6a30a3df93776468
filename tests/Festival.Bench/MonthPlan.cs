namespace Festival.Bench;

/// <summary>How a month of play was planned, for the two players that the numbers of the economy were made for.</summary>
internal static class MonthPlan
{
    /// <summary>The days on which the second and the third map open.</summary>
    public static readonly double[] KeenJourneys = [2.5, 13.2], CasualJourneys = [4, 20.4];

    public static readonly MonthRow[] Keen =
    [
        new("minute 10", 22, 1, 22, 1_387, 7, 8, 1, 9, 99, 48, 6, "45"),
        new("minute 20", 36, 1, 36, 2_502, 8, 11, 1, 11, 126, 71, 16, "46"),
        new("minute 30", 54, 1, 54, 3_568, 9, 12, 2, 13, 182, 74, 14, "80"),
        new("minute 40", 66, 1, 66, 4_611, 10, 13, 2, 14, 220, 88, 20, "80"),
        new("minute 60", 94, 1, 94, 6_060, 11, 13, 2, 16, 258, 111, 19, "77+111"),
        new("day 1", 184, 1, 184, 12_576, 14, 17, 4, 19, 464, 151, 44, "80+160"),
        new("day 2", 262, 2, 1, 2_464, 18, 20, 6, 21, 0, 0, 0, "-"),
        new("day 3", 358, 2, 97, 52_264, 24, 26, 6, 22, 277, 90, 31, "100"),
        new("day 7", 549, 2, 288, 170_423, 29, 30, 10, 23, 584, 258, 50, "100+180"),
        new("day 14", 773, 3, 123, 217_244, 40, 32, 21, 24, 280, 84, 38, "95+77"),
        new("day 30", 1106, 3, 456, 1_133_137, 45, 35, 33, 24, 478, 170, 48, "120+200+200"),
    ];

    // His first day, and the morning after it, bring less than was planned: absences pay less at first, so that he comes back to what he can spend.
    public static readonly MonthRow[] Casual =
    [
        new("minute 10", 24, 1, 24, 1_636, 8, 9, 2, 9, 105, 50, 9, "45"),
        new("minute 20", 75, 1, 75, 5_000, 10, 12, 3, 14, 250, 110, 15, "80"),
        new("minute 30", 108, 1, 108, 7_300, 12, 12, 4, 17, 324, 124, 35, "80+112"),
        new("day 1", 110, 1, 110, 7_500, 13, 12, 4, 17, 330, 168, 38, "80+112"),
        new("minute 40", 140, 1, 140, 9_300, 14, 14, 5, 18, 380, 169, 34, "80+128"),
        new("minute 60", 210, 1, 210, 13_982, 14, 16, 5, 19, 451, 201, 40, "80+160"),
        new("day 2", 212, 1, 212, 14_090, 14, 16, 5, 19, 461, 178, 40, "80+160"),
        new("day 3", 252, 1, 252, 15_894, 14, 18, 6, 20, 424, 148, 42, "80+160"),
        new("day 7", 454, 2, 196, 114_927, 28, 24, 9, 23, 516, 202, 46, "100+180"),
        new("day 14", 584, 2, 326, 172_040, 29, 29, 16, 23, 608, 152, 50, "100+180"),
        new("day 30", 979, 3, 336, 873_200, 45, 35, 22, 24, 462, 159, 46, "120+151+149"),
    ];
}

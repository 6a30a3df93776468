namespace Festival.Game;

/// <summary>Checks and spends what areas, musicians and orders cost.</summary>
public static class CostUtility
{
    public static bool Check(CostInfo inCost) => IsEnough(inCost, PriceOf(inCost));

    /// <param name="outFailedList">Gets every cost that the player cannot pay.</param>
    public static bool Check(List<CostInfo> inCostList, List<CostInfo>? outFailedList = null)
    {
        bool isAffordable = true;
        foreach (var cost in inCostList)
        {
            if (Check(cost))
                continue;
            isAffordable = false;
            outFailedList?.Add(cost);
        }
        return isAffordable;
    }

    /// <summary>Spends all or nothing.</summary>
    public static bool Cost(List<CostInfo> inCostList, List<CostInfo>? outFailedList = null)
    {
        if (!Check(inCostList, outFailedList))
            return false;
        foreach (var cost in inCostList)
            Cost(cost);
        return true;
    }

    public static void Cost(CostInfo inCost)
    {
        int amount = PriceOf(inCost);
        if (CurrencyOf(inCost) is { } currency)
            App.Instance.AccountManager.Cost(currency, amount);
        else
            App.Instance.MusicianManager.CostMusicianFragment(FragmentQuality(inCost), amount);
    }

    /// <summary>Whether the player could pay the cost at a discount; the price is rounded down.</summary>
    public static bool CheckWithMultiplier(CostInfo inCost, float multiplier) => IsEnough(inCost, (int)MathF.Floor(PriceOf(inCost) * multiplier));

    public static string FormatValue(CostInfo inCost) => inCost switch
    {
        CostInfo_Cash => FormatUtility.FormatMoney(PriceOf(inCost)),
        CostInfo_Diamond or CostInfo_Starlight or CostInfo_HighStarlight => FormatUtility.FormatDiamond(PriceOf(inCost)),
        _ => FormatUtility.FormatNumber(PriceOf(inCost), useSeparator: true, showPositiveSign: false),
    };

    public static int AmountOf(CostInfo cost) => cost switch
    {
        CostInfo_Cash c => c.Value,
        CostInfo_Gold c => c.Value,
        CostInfo_Diamond c => c.Value,
        CostInfo_Album c => c.Value,
        CostInfo_Like c => c.Value,
        CostInfo_Starlight c => c.Value,
        CostInfo_HighStarlight c => c.Value,
        CostInfo_NormalDv c => c.Count,
        CostInfo_AdvancedDv c => c.Count,
        CostInfo_MusicianFragmentQuality0 c => c.Count,
        CostInfo_MusicianFragmentQuality1 c => c.Count,
        CostInfo_MusicianFragmentQuality2 c => c.Count,
        CostInfo_MusicianFragmentQuality3 c => c.Count,
        _ => throw new ArgumentOutOfRangeException(nameof(cost), cost, null),
    };

    /// <summary>Fragments of the simplest quality are given and refunded, but nothing may be sold for them.</summary>
    private static int PriceOf(CostInfo cost) =>
        cost is CostInfo_MusicianFragmentQuality0 ? throw new ArgumentOutOfRangeException(nameof(cost), cost, null) : AmountOf(cost);

    // A price below nothing would be a gift; and who owes good moods cannot spend any.
    private static bool IsEnough(CostInfo cost, int amount)
    {
        long held = HeldOf(cost);
        return held >= amount && (cost is CostInfo_NormalDv or CostInfo_AdvancedDv ? held : amount) >= 0;
    }

    public static long HeldOf(CostInfo cost) => CurrencyOf(cost) is { } currency
        ? App.Instance.AccountManager.GetBalance(currency)
        : App.Instance.MusicianManager.GetMusicianFragmentAmount(FragmentQuality(cost));

    private static CurrencyType? CurrencyOf(CostInfo cost) => cost switch
    {
        CostInfo_Cash => CurrencyType.Cash,
        CostInfo_Gold => CurrencyType.Gold,
        CostInfo_Diamond => CurrencyType.Diamond,
        CostInfo_Album => CurrencyType.Album,
        CostInfo_Like => CurrencyType.Like,
        CostInfo_Starlight => CurrencyType.Starlight,
        CostInfo_HighStarlight => CurrencyType.HighStarlight,
        CostInfo_NormalDv => CurrencyType.NormalDv,
        CostInfo_AdvancedDv => CurrencyType.AdvancedDv,
        _ => null,
    };

    public static MusicianQualityType FragmentQuality(CostInfo cost) => cost switch
    {
        CostInfo_MusicianFragmentQuality0 => MusicianQualityType.C,
        CostInfo_MusicianFragmentQuality1 => MusicianQualityType.B,
        CostInfo_MusicianFragmentQuality2 => MusicianQualityType.A,
        CostInfo_MusicianFragmentQuality3 => MusicianQualityType.S,
        _ => throw new ArgumentOutOfRangeException(nameof(cost), cost, null),
    };
}

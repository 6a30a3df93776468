namespace Festival.Game;

/// <summary>Checks and spends the prices of draws and offers.</summary>
public static class GameCurrencyUtility
{
    public static bool Check(GameCurrencyNum priceCurrencyNum, int multi = 1)
    {
        long price = Price(priceCurrencyNum, multi);
        return price >= 0 && Held(priceCurrencyNum.Type) >= price;
    }

    public static bool Check(List<GameCurrencyNum> inCostList, List<GameCurrencyNum>? outFailedList = null)
    {
        bool isAffordable = true;
        foreach (var price in inCostList)
        {
            if (Check(price))
                continue;
            isAffordable = false;
            outFailedList?.Add(price);
        }
        return isAffordable;
    }

    public static void Cost(GameCurrencyNum priceCurrencyNum, int multi = 1)
    {
        // Beyond this no balance reaches, and below nothing a price would be a gift.
        int price = checked((int)Price(priceCurrencyNum, multi));
        ArgumentOutOfRangeException.ThrowIfNegative(price);
        var account = App.Instance.AccountManager;
        switch (priceCurrencyNum.Type)
        {
            case CommonRewardType.Diamond: account.CostDiamond(price); break;
            case CommonRewardType.Gold: account.CostGold(price); break;
            case CommonRewardType.GachaKeyB: account.CostGachaKey(GachaKeyType.B, price); break;
            case CommonRewardType.GachaKeyA: account.CostGachaKey(GachaKeyType.A, price); break;
            case CommonRewardType.GachaKeyS: account.CostGachaKey(GachaKeyType.S, price); break;
            default: throw new ArgumentOutOfRangeException(nameof(priceCurrencyNum), priceCurrencyNum.Type, null);
        }
    }

    public static bool CheckHaveDiamond(List<GameCurrencyNum> priceList) => priceList.Exists(price => price.Type == CommonRewardType.Diamond);

    private static long Price(GameCurrencyNum price, int multi) => (long)multi * price.Num;

    private static long Held(CommonRewardType type) => type switch
    {
        CommonRewardType.Diamond or CommonRewardType.Gold or CommonRewardType.GachaKeyB or CommonRewardType.GachaKeyA or CommonRewardType.GachaKeyS
            => App.Instance.AccountManager.GetCurrency(type),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };
}

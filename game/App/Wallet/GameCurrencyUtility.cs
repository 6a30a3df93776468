namespace Festival.Game;

/// <summary>Checks and spends the prices of draws and offers.</summary>
public static class GameCurrencyUtility
{
    public static bool Check(GameCurrencyNum priceCurrencyNum, int multi = 1)
    {
        long price = Price(priceCurrencyNum, multi);
        return price >= 0 && App.Instance.AccountManager.GetBalance(CurrencyOf(priceCurrencyNum)) >= price;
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
        App.Instance.AccountManager.Cost(CurrencyOf(priceCurrencyNum), price);
    }

    public static bool CheckHaveDiamond(List<GameCurrencyNum> priceList) => priceList.Exists(price => price.Type == CommonRewardType.Diamond);

    private static long Price(GameCurrencyNum price, int multi) => (long)multi * price.Num;

    private static CurrencyType CurrencyOf(GameCurrencyNum price) =>
        Currency.Of(price.Type)?.Type ?? throw new ArgumentOutOfRangeException(nameof(price), price.Type, null);
}

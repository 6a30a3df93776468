namespace Festival.Game.DataTables;

/// <summary>An amount of one currency.</summary>
public sealed class GameCurrencyNum : TableBean
{
    public CommonRewardType Type;
    public int Num;

    public GameCurrencyNum() { }

    public GameCurrencyNum(CommonRewardType type, int num)
    {
        Type = type;
        Num = num;
    }

    public string FormatValue() => FormatUtility.FormatMoney(Num);
}

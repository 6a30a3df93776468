namespace Festival.Game.DataTables;

/// <summary>An activity that runs for some days. They follow each other in the order of the table, again and again.</summary>
public sealed class ActivityInfo : TableBean
{
    public int Id;
    [TextId] public string NameIdt = "";
    [TextId] public string DailyCurrencyNameIdt = "";
    [Address] public string DailyCurrencyIconPath = "";
    [TextId] public string ChallengeCurrencyNameIdt = "";
    [Address] public string ChallengeCurrencyIconPath = "";
}

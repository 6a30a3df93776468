namespace Festival.Game.DataTables;

/// <summary>A season of the talent show. They follow one another in the order of the table.</summary>
public sealed class TheVocalThemeInfo : TableBean
{
    public int Id;
    [TextId] public string NameIdt = "";
    /// <summary>Minutes.</summary>
    public int Duration;
    [Address] public string UIPrefabPath = "";
    [Address] public string ThemeLogoPath = "";
    [Address] public string ThemeScenePrefabPath = "";
}

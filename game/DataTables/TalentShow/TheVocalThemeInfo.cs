namespace Festival.Game.DataTables;

/// <summary>A season of the talent show. They follow one another in the order of the table.</summary>
public sealed class TheVocalThemeInfo : TableBean
{
    public int Id;
    public string NameIdt = "";
    /// <summary>Minutes.</summary>
    public int Duration;
    public string UIPrefabPath = "";
    public string ThemeLogoPath = "";
    public string ThemeScenePrefabPath = "";
}

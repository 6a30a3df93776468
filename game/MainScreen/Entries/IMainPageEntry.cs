namespace Festival.Game.MainScreen;

/// <summary>Something on the main screen that shows and hides itself. The main page asks it twice a second.</summary>
public interface IMainPageEntry
{
    /// <summary>Once, before it is first seen.</summary>
    void Init();
    void Refresh();
}

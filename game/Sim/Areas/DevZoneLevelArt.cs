namespace Festival.Game.Sim;

/// <summary>What an area or facility looks like from a level on, until another look of the same list takes over.</summary>
public sealed class DevZoneLevelArt : Component
{
    public int Level;

    public SceneObject Art => Object;
}

public static class DevZoneLevelArtExtension
{
    /// <summary>Shows the looks of the latest level reached, or none.</summary>
    public static void SetActive(this List<DevZoneLevelArt> artList, int level, bool active)
    {
        int shown = 0;
        foreach (var look in artList)
            if (look.Level <= level)
                shown = Math.Max(shown, look.Level);
        foreach (var look in artList)
            look.Art.SetActive(active && look.Level == shown);
    }
}

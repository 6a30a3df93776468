namespace Festival.Game.Presentation;

/// <summary>What a page belongs to, for those who treat a group of pages alike.</summary>
public enum UIPageTag
{
    /// <summary>Part of the main screen: it stays when everything else is closed.</summary>
    MainPage,
    MusicianSystem,

    /// <summary>Belongs to the guide that runs, which alone closes it: without it the guide would wait for ever.</summary>
    Guide,
}

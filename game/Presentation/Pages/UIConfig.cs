namespace Festival.Game.Presentation;

/// <summary>The layers in which pages lie over each other, and which pages are made ready before they are needed.</summary>
public sealed class UIConfig : GameConfig<UIConfig>
{
    public List<UILayerConfig> LayerSetting = [];

    /// <summary>Ready before the main screen appears; the heaviest first.</summary>
    public Dictionary<UIPageId, int> HighPriorityPage = [];

    /// <summary>Made ready right after it. All other pages follow.</summary>
    public Dictionary<UIPageId, int> LowPriorityPage = [];
}

public sealed class UILayerConfig
{
    public string LayerName = "";
    public int SortingOrder;

    /// <summary>What is open here keeps the main screen from being on top. Bars and messages that lie over pages do not.</summary>
    public bool isPageLayer;
}

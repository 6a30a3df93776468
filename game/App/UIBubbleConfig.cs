namespace Festival.Game;

/// <summary>When the bubbles of the main screen may show.</summary>
public sealed class UIBubbleConfig : GameConfig<UIBubbleConfig>
{
    public AssetPathRef GuideDrawingAssetPath;

    /// <summary>The player's level from which stages without a musician say so.</summary>
    public int GuideDrawinOpenLv;

    /// <summary>How often a day a map praises musicians of the highest rank.</summary>
    public int HideQualityBubbleDayShowCount;
}

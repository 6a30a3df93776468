namespace Festival.Game;

/// <summary>When the bubbles of the main screen may show.</summary>
public sealed class UIBubbleConfig : GameConfig<UIBubbleConfig>
{
    public AssetPathRef GuideDrawingAssetPath;

    /// <summary>The player's level from which stages without a musician say so.</summary>
    public int GuideDrawinOpenLv;

    /// <summary>How often a day a map praises musicians of the highest rank.</summary>
    public int HideQualityBubbleDayShowCount;

    /// <summary>So many shows in a row remind the player of empty stages. Then there is silence for a while.</summary>
    public int RemindersInARow = 3;
    public double QuietSeconds = 600;
}

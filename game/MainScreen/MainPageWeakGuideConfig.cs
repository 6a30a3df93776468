namespace Festival.Game.MainScreen;

/// <summary>When the main screen itself points at something, without a guide.</summary>
public sealed class MainPageWeakGuideConfig : GameConfig<MainPageWeakGuideConfig>
{
    public int DoubleIncomeWeakGuide_OpenPlayerLevel;

    /// <summary>From this level on nobody needs to be told any more.</summary>
    public int DoubleIncomeWeakGuide_ClosePlayerLevel;
    public float DoubleIncomeWeakGuide_DisplayFrequency;
}

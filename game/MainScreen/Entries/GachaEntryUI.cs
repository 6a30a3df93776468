namespace Festival.Game.MainScreen;

/// <summary>To the draws.</summary>
public sealed class GachaEntryUI : MajorFunctionEntryUI
{
    protected override IFeature Feature => App.Instance.GachaManager;
}

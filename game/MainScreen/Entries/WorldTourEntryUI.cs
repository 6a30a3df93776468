namespace Festival.Game.MainScreen;

/// <summary>To the concerts abroad.</summary>
public sealed class WorldTourEntryUI : MajorFunctionEntryUI
{
    protected override IFeature Feature => App.Instance.WorldTourManager;
}

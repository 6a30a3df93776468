namespace Festival.Game.MainScreen;

/// <summary>To the sticker album.</summary>
public sealed class PuzzleEntryUI : FunctionEntryUI
{
    protected override IFeature Feature => App.Instance.MusicCollectionManager;
    protected override bool IsShownWhenLocked => false;
}

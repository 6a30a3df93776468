namespace Festival.Game.WorldTour;

/// <summary>Country that is still being painted.</summary>
public sealed class ComingSoonMap : MapWindowScrollable
{
    public override string MapName => UiUtility.GetText("GameLevelSwitchPage_ComingSoon");
}

namespace Festival.Game.MainScreen;

/// <summary>To the concerts abroad.</summary>
public sealed class WorldTourEntryUI : MajorFunctionEntryUI
{
    protected override bool IsUnlocked => App.Instance.WorldTourManager.IsBaseFunctionValid;

    protected override void Enter() => App.Instance.WorldTourManager.EnterWorldTourFunction();
}

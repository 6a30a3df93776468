namespace Festival.Game.MainScreen;

/// <summary>To the draws.</summary>
public sealed class GachaEntryUI : MajorFunctionEntryUI
{
    protected override bool IsUnlocked => App.Instance.GachaManager.IsBaseFunctionValid;

    protected override void Enter() => App.Instance.GachaManager.EnterGachaPage(autoOpen: false);
}

namespace Festival.Game.MainScreen;

/// <summary>To the talent show.</summary>
public sealed class TheVocalEntryUI : MajorFunctionEntryUI
{
    protected override bool IsUnlocked => App.Instance.TheVocalManager.IsBaseFunctionValid;

    protected override void Enter() => App.Instance.TheVocalManager.EnterTheVocalPage(needAnim: true);
}

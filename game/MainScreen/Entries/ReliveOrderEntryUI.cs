namespace Festival.Game.MainScreen;

/// <summary>To those who missed a show. Only good mood in jars can help them, so it goes with that branch of the game.</summary>
public sealed class ReliveOrderEntryUI : FunctionEntryUI
{
    protected override bool IsUnlocked => App.Instance.ReliveOrderManager.IsBaseFunctionValid;
    protected override bool IsShownWhenLocked => GameBranchConfig.Instance.GameVersionBranch == GameBranchFlag.B;

    protected override void Enter() => App.Instance.ReliveOrderManager.EnterReliveOrderUI();
}

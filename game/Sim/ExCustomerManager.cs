namespace Festival.Game.Sim;

/// <summary>The helicopter pad, where extra visitors land.</summary>
public sealed class ExCustomerManager : Component
{
    protected override void Awake() => App.Instance.ExCustomerManager = this;
}

namespace Festival.Game.MainScreen;

/// <summary>The bar with the player's money above all pages.</summary>
public sealed class TopInfoPage : UIPage
{
    public void EnterLevel() { }

    protected override bool OnMobileNativeBackEvent() => true;
}

namespace Festival.Game.MainScreen;

/// <summary>The bar with the map's score, power and money.</summary>
public sealed class TopInfoPage : UIPage
{
    public void EnterLevel() { }
}

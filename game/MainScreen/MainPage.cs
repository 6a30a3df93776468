namespace Festival.Game.MainScreen;

/// <summary>The screen that everything else is opened from.</summary>
public sealed class MainPage : UIPage
{
    public void Tick() { }
    public void EnterLevel() { }

    /// <summary>The offer of extra visitors is on show.</summary>
    public bool IsExCustomerPaneShown => false;
    public void OnExCustomerClicked() { }
}

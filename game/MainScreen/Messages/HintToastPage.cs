namespace Festival.Game.MainScreen;

/// <summary>Where the toasts appear; always open.</summary>
public sealed class HintToastPage : UIPage
{
    protected override bool OnMobileNativeBackEvent() => true;
}

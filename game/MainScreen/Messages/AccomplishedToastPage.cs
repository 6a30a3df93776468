namespace Festival.Game.MainScreen;

/// <summary>Where finished quests are announced; always open.</summary>
public sealed class AccomplishedToastPage : UIPage
{
    protected override bool OnMobileNativeBackEvent() => true;
}

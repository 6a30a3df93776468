namespace Festival.Game.DataTables;

/// <summary>A moment at which a pop-up is offered.</summary>
public abstract class FullScreenPopupTrigger : TableBean;

public sealed class FullScreenPopupTrigger_Login : FullScreenPopupTrigger;
public sealed class FullScreenPopupTrigger_ClosePage : FullScreenPopupTrigger { public UIPageId TargetPage; }
public sealed class FullScreenPopupTrigger_SwitchGameToForeground : FullScreenPopupTrigger;

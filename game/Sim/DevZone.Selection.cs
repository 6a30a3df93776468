namespace Festival.Game.Sim;

// The area whose page is open.
public sealed partial class DevZone
{
    public void OpenSelectedUi(bool reopen, bool isPlaySound) { }
    public void ReopenSelectedUi() { }
    public void SwitchSelectedUi(bool isLeft) { }
    public static void OnEnterSelectedUi(DevZone target) { }
    public static void OnExitSelectedUi() { }
}

using Festival.Game;
using Festival.Game.Presentation;
using Festival.Game.Shows;

namespace Festival.Testing;

// Good mood is worth a tap, and somebody always wants a jar of it.
public sealed partial class SimulatedPlayer
{
    /// <summary>He doesn't go to a jar for less.</summary>
    private const int WorthATap = 3;

    private static ReliveOrderManager Orders => App.Instance.ReliveOrderManager;

    private void SendEncores()
    {
        if (!Orders.IsBaseFunctionValid || !SingerUIUtility.IsStayInMainPage)
            return;
        foreach (var jar in App.Instance.UIManager.WorldUICanvas.GetComponentsInChildren<StageStorageUI>())
            if (jar.BtnGetDv.Interactable && int.Parse(jar.TextNumber.Value) >= WorthATap)
            {
                LookAt(jar.transFollowTarget!);
                game.Tap(jar.BtnGetDv.Bounds.Center);
                game.Run(0.5);
            }
        if (!Orders.TryGetFirstDeliverableSlot(out _))
            return;
        game.Tap("MainPage/DVTrans/BtnEntry");
        game.Run(1);
        foreach (var client in App.Instance.UIManager.GetPage(UIPageId.ReliveOrderPage)!.Object.GetComponentsInChildren<ReliveOrderSlotNormal>())
        {
            if (client.BtnDeliver is not { Visible: true, State: null })
                continue;
            game.Tap(client.BtnDeliver.Bounds.Center);
            game.Run(1);
        }
        game.Tap("ReliveOrderPage/BtnClose");
        game.Run(0.6);
    }
}

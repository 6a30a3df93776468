using System.Collections;

namespace Festival.Game.Guides;

public sealed class TutorialCameraPosition
{
    public Vector3 Position;
    public float CameraSize = 8;
}

public sealed class TutorialMoveCameraPosition
{
    public Vector3 Position;
    public float CameraSize = 8;
    public float Duration = 0.5f;
    public Ease EaseType = Ease.InOutSine;
}

/// <summary>How the camera comes to something that moves, and stays with it.</summary>
public sealed class TutorialCameraFollow
{
    public string? AnalyticsParam;
    public Vector3 Offset;
    public float CameraSize = 8;
    public float Duration = 0.2f;
    public Ease EaseType = Ease.InOutSine;
}

// What steps and flows are made of.
public sealed partial class TutorialManager
{
    /// <summary>Nobody watches one visitor for longer than this, whatever keeps him.</summary>
    private const double LongestFollow = 45;

    private static SimMainCamera Camera => Map.MainCamera!;

    /// <summary>Somebody talks to the player. The festival waits, unless the record says otherwise.</summary>
    public IEnumerator Dialog(TutorialDialog dialog)
    {
        Tutorial_Dialog.Prepare(dialog);
        yield return new WaitForRealSeconds(dialog.DelayTime);
        while (App.Instance.IsDark)
            yield return null;
        _pauseGame_Dialog = !dialog.IsContinueGame;
        UpdatePauseGameState();
        yield return ((Tutorial_Dialog)Pages.OpenPage(UIPageId.Tutorial_Dialog)!).StartDialog(dialog);
        Pages.TryClosePage(UIPageId.Tutorial_Dialog);
        _pauseGame_Dialog = false;
        UpdatePauseGameState();
        if (!string.IsNullOrEmpty(dialog.AnalyticsParam))
            AnalyticsManager.OnGuide(dialog.AnalyticsParam);
    }

    /// <summary>Flies to something that moves, and goes along with it.</summary>
    public static IEnumerator CameraFollow(TutorialCameraFollow config, Func<Vector3> target, Func<bool> isStopFollow)
    {
        var (way, zoom) = (target() + config.Offset - Camera.FinalOffset, config.CameraSize - Camera.Size);
        double start = Time.UnscaledTime;
        while (!isStopFollow() && Time.UnscaledTime - start < LongestFollow)
        {
            float left = 1 - config.EaseType.At(Math.Clamp((float)(Time.UnscaledTime - start) / config.Duration, 0, 1));
            Camera.DirectSet((target() + config.Offset - way * left) with { Y = Camera.groundHeight }, config.CameraSize - zoom * left);
            yield return null;
        }
        if (!string.IsNullOrEmpty(config.AnalyticsParam))
            AnalyticsManager.OnGuide(config.AnalyticsParam);
    }

    public static IEnumerator MoveCameraPosition(TutorialMoveCameraPosition config)
    {
        (Camera.focusTweenDuration, Camera.focusEase) = (config.Duration, config.EaseType);
        Camera.FocusCameraOnPosition(config.Position, config.CameraSize);
        yield return new WaitForRealSeconds(config.Duration);
    }

    public static void SetCameraPosition(TutorialCameraPosition config) => Camera.DirectSet(config.Position, config.CameraSize);

    /// <summary>Ends with its main task; whatever accompanies it is broken off then.</summary>
    public static IEnumerator Parallel(IEnumerator mainTask, params IEnumerator[] subTasks)
    {
        var main = App.Instance.StartRoutine(mainTask);
        var others = Array.ConvertAll(subTasks, App.Instance.StartRoutine);
        try
        {
            yield return main;
        }
        finally
        {
            main.Stop();
            foreach (var other in others)
                other.Stop();
        }
    }
}

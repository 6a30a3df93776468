using Festival.Engine;
using Festival.Game;
using Festival.Game.Guides;
using Festival.Game.Presentation;

namespace Festival.Testing;

/// <summary>A new player who reads what he is told and taps what is pointed at, and nothing else.</summary>
public sealed class GuidedPlayer(GameHost game)
{
    /// <summary>After a line has been written out, and before a finger is followed.</summary>
    private const double SecondsToThink = 0.8;

    /// <summary>Follows the guide that runs, to its end or for so many taps.</summary>
    /// <param name="beforeTap">Sees what he is about to tap.</param>
    /// <returns>The seconds that it took; infinite when it does not end.</returns>
    public double FollowGuide(double longest = 300, int mostTaps = int.MaxValue, Action<string>? beforeTap = null)
    {
        double start = Time.RealTime;
        while (TutorialManager.IsGuideRunning && mostTaps > 0)
        {
            if (Time.RealTime - start > longest)
                return double.PositiveInfinity;
            if (Look() is not { } what)
            {
                game.Frame();
                continue;
            }
            game.Run(SecondsToThink);
            beforeTap?.Invoke(what.Name);
            if (Look() is not { } still)
                continue;
            game.Tap(still.Place);
            mostTaps--;
        }
        return Time.RealTime - start;
    }

    /// <summary>Where the guide wants him to tap now.</summary>
    public static (string Name, System.Numerics.Vector2 Place)? Look()
    {
        var pages = App.Instance.UIManager;
        if (pages.GetPage(UIPageId.Tutorial_Dialog) is Tutorial_Dialog { NextButton.Visible: true } dialog)
            return (dialog.DialogueText.Value, dialog.NextButton.Bounds.Center);
        if (pages.GetPage(UIPageId.Tutorial_Input) is Tutorial_Input { ButtonAsset.FingerUi_Root: { IsActive: true } finger })
            return ("finger", finger.Widget!.Bounds.Center);
        return null;
    }
}

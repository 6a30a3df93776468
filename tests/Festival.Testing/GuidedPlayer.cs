using System.Numerics;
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

    /// <summary>Sees what he is about to tap.</summary>
    public Action<string>? BeforeTap { get; init; }

    /// <summary>Follows the guide that runs, to its end or for so many taps.</summary>
    /// <returns>The seconds that it took; infinite when it does not end.</returns>
    public double FollowGuide(int mostTaps = int.MaxValue, double longest = 300)
    {
        double start = Time.RealTime;
        while (TutorialManager.IsGuideRunning && mostTaps > 0)
        {
            if (Time.RealTime - start > longest)
                return double.PositiveInfinity;
            if (Act())
                mostTaps--;
        }
        return Time.RealTime - start;
    }

    /// <summary>Taps what the guide points at, or watches for a moment.</summary>
    /// <returns>Whether there was something to tap.</returns>
    public bool Act()
    {
        if (Look() is not { } what)
        {
            game.Frame();
            return false;
        }
        game.Run(SecondsToThink);
        BeforeTap?.Invoke(what.Name);
        if (Look() is not { } still)
            return false;
        game.Tap(still.Place);
        return true;
    }

    /// <summary>Where the guide wants him to tap now.</summary>
    public static (string Name, Vector2 Place)? Look()
    {
        var pages = App.Instance.UIManager;
        if (pages.GetPage(UIPageId.Tutorial_Dialog) is Tutorial_Dialog { NextButton.Visible: true } dialog)
            return (dialog.DialogueText.Value, dialog.NextButton.Bounds.Center);
        if (pages.GetPage(UIPageId.Tutorial_Input) is Tutorial_Input { ButtonAsset.FingerUi_Root: { IsActive: true } finger })
            return ("A finger", finger.Widget!.Bounds.Center);
        return null;
    }
}

using System.Collections;

namespace Festival.Game.Guides;

// The guide that runs, from its start to its end.
public sealed partial class TutorialManager
{
    private const int FirstStar = 7, RoadToTheBay = 18, Bay = 2;

    private GuideData? _currentGuideData;

    public void TryStartGuide()
    {
        if (_currentGuideData != null || _waitStartGuideQueue is not [.., var next])
            return;
        bool isOnItsPage = next.TargetPage is null or UIPageId.MainPage ? SingerUIUtility.IsStayInMainPage : Pages.IsThisPageTopmost(next.TargetPage.Value);
        if (!isOnItsPage)
            return;
        _waitStartGuideQueue.RemoveAt(_waitStartGuideQueue.Count - 1);
        // While a guide waited, the player may have found the bay by himself, or stayed away until no star falls any more.
        if (next.Id == RoadToTheBay && App.Instance.GameLevelManager.IsUnlockMap(Bay) || next.Id == FirstStar && Map.GetBattlePassOpenState() > BattlePassOpenState.Opening)
        {
            using var save = new RecordTransaction(ETransactionName.Tutorial);
            _completedGuideList.Add(next.Id);
            return;
        }
        StartGuide(next.Id);
    }

    public void StartGuide(int guideId)
    {
        App.Instance.WeakGuideManager.StopWeakGuide();
        var guide = TableManager.Tables.TbGuideData.Get(guideId);
        var steps = TutorialConfig.Instance.StepsOf(guideId) ?? throw new ArgumentException($"Guide {guideId} has no steps.");
        // What visitors have paid until now is kept, even if the player quits in the middle of the guide.
        RecordManager.SaveWaiting();
        _currentGuideData = guide;
        RecordManager.BeginTransaction(ETransactionName.Tutorial);
        MessageSystem.Send(new GuideStartEvent(guide));
        DisableGameInput(true);
        DisableUIInput(true);
        App.Instance.StartRoutine(GuideRuntime(guide, steps));
    }

    /// <summary>A step that fails ends its guide, not the game: the routine has logged it already.</summary>
    private IEnumerator GuideRuntime(GuideData guide, List<GuideStep> steps)
    {
        bool isSeen = true;
        for (int i = 0; i < steps.Count; i++)
        {
            if (steps[i] is PointingStep { EndsGuide: true })
            {
                // Nothing has been shown yet: it comes again where the player can do it.
                isSeen = steps.Take(i).Any(static step => step is PointingStep or GS_Dialog);
                break;
            }
            var step = App.Instance.StartRoutine(steps[i].Run(this));
            while (step.IsRunning)
                yield return null;
            if (step.Error == null)
                continue;
            Log.Warning($"Guide {guide.Id} ends at step {i}, {steps[i].GetType().Name} {steps[i].Comment}");
            break;
        }
        EndGuide(isSeen);
    }

    private void EndGuide(bool isSeen)
    {
        if (_currentGuideData is not { } guide)
            return;
        DisableGameInput(false);
        DisableUIInput(false);
        foreach (var page in (ReadOnlySpan<UIPageId>)[UIPageId.Tutorial_Input, UIPageId.Tutorial_Mask, UIPageId.Tutorial_Dialog])
            Pages.TryClosePage(page);
        TutorialUiControl.ReleaseAll();
        WakeMap(0);
        if (isSeen)
            _completedGuideList.Add(guide.Id);
        _pauseGame = _pauseGame_Dialog = _pauseSimTime = _isPauseCrowdSpawner = false;
        UpdatePauseGameState();
        SetCrowdSpeedRate(1);
        SetGameTimeRate(1);
        _currentGuideData = null;
        RecordManager.EndTransaction(ETransactionName.Tutorial);
        MessageSystem.Send(new GuideEndEvent(guide));
    }

    private static void DisableGameInput(bool isDisabled)
    {
        if (Map.MainCamera is { } camera)
            camera.isDisableInput = isDisabled;
    }

    private static void DisableUIInput(bool isDisabled)
    {
        if (isDisabled)
            Pages.TryOpenPage(UIPageId.Tutorial_DisableUIInput);
        else
            Pages.TryClosePage(UIPageId.Tutorial_DisableUIInput);
    }
}

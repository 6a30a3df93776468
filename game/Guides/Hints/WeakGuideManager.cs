using static Festival.Game.Guides.QuestWeakGuideConfig;

namespace Festival.Game.Guides;

/// <summary>
/// Soft hints point at something and take nothing away: the player may tap it, which leads on to the next one, or
/// anything else, which ends the hint.
/// </summary>
public sealed partial class WeakGuideManager
{
    private readonly List<QuestWeakGuideStepInfo> _currGuideIdList = [];
    private int _currShowGuideIndex = -1;
    private float _countDownTimer, _countDownTargetTime;

    private static UIManager Pages => App.Instance.UIManager;

    public void Update()
    {
        if (_countDownTargetTime > 0 && (_countDownTimer += Time.Delta) >= _countDownTargetTime)
            StopWeakGuide();
    }

    /// <summary>Takes the place of the hint before.</summary>
    public void StartWeakGuide(params IReadOnlyList<QuestWeakGuideStepInfo> guideStepInfos)
    {
        if (TutorialManager.IsGuideRunning)
        {
            StopWeakGuide();
            return;
        }
        if (guideStepInfos.Count == 0)
            return;
        _currGuideIdList.Clear();
        _currGuideIdList.AddRange(guideStepInfos);
        _currShowGuideIndex = 0;
        Pages.OpenPage(UIPageId.WeakGuidePage);
        ShowStep();
    }

    public void ContinueWeakGuide()
    {
        if (TutorialManager.IsGuideRunning || ++_currShowGuideIndex >= _currGuideIdList.Count)
            StopWeakGuide();
        else
            ShowStep();
    }

    public void StopWeakGuide()
    {
        Pages.TryClosePage(UIPageId.WeakGuidePage);
        _currGuideIdList.Clear();
        (_currShowGuideIndex, _countDownTimer, _countDownTargetTime) = (-1, 0, 0);
    }

    private void ShowStep()
    {
        var step = _currGuideIdList[_currShowGuideIndex];
        (Pages.GetPage(UIPageId.WeakGuidePage) as WeakGuidePage)?.SetData(step);
        if (step.StepAutoCloseTime > 0)
            (_countDownTimer, _countDownTargetTime) = (0, step.StepStartDelayTime + step.StepAutoCloseTime);
    }
}

using System.Collections;

namespace Festival.Game.Guides;

/// <summary>What a step points at: something with a name, or a part of a row of a list with a name.</summary>
public abstract class PointingStep : GuideStep
{
    public string TargetId = "";

    /// <summary>The target is a list: these say which row, and what in it.</summary>
    public bool IsList;
    public int SelectIndex;
    public string ListElementId = "";

    /// <summary>When the target cannot be seen, the guide is over: the player has something else to do first.</summary>
    public bool IsOptional;

    internal bool EndsGuide => IsOptional && !(TutorialUiRef.TryFind(TargetId, out var target) && target.IsActive);

    /// <summary>Pages that have just been opened may still be filling their lists.</summary>
    protected IEnumerator WaitForTarget()
    {
        for (double end = Time.UnscaledTime + Patience; Time.UnscaledTime < end && !TutorialUiRef.TryFind(TargetId, out _);)
            yield return null;
    }

    protected SceneObject FindTarget()
    {
        var target = TutorialUiRef.Find(TargetId);
        if (!IsList)
            return target;
        var list = target.GetComponent<TutorialListUiRef>() ?? throw new InvalidOperationException($"目标Ui {TargetId} 没有 TutorialListUiRef 组件");
        return list.FindElement(SelectIndex, ListElementId);
    }
}

/// <summary>Points at something and waits for the player to tap it.</summary>
public sealed class GS_WaitClick : PointingStep
{
    public string? AnalyticsParam;
    public TutorialFingerConfig Config = new();

    public override IEnumerator Run(TutorialManager guides)
    {
        yield return WaitForTarget();
        var area = ((Tutorial_Input)App.Instance.UIManager.OpenPage(UIPageId.Tutorial_Input)!).AddClickArea(FindTarget());
        area.ShowFinger(Config);
        yield return area.WaitClick();
        App.Instance.UIManager.TryClosePage(UIPageId.Tutorial_Input);
        AnalyticsManager.OnGuide(AnalyticsParam);
    }
}

/// <summary>Darkens everything else.</summary>
public sealed class GS_ShowMask : PointingStep
{
    /// <summary>Instead of the one target of a list.</summary>
    public string[] TargetUiIds = [];

    public override IEnumerator Run(TutorialManager guides)
    {
        var mask = (Tutorial_Mask)App.Instance.UIManager.OpenPage(UIPageId.Tutorial_Mask)!;
        if (IsList)
            mask.Emphasize(FindTarget());
        else
            foreach (string id in TargetUiIds)
                mask.Emphasize(TutorialUiRef.Find(id));
        yield break;
    }
}

public sealed class GS_HideMask : InstantGuideStep
{
    protected override void Do(TutorialManager guides) => App.Instance.UIManager.TryClosePage(UIPageId.Tutorial_Mask);
}

public sealed class GS_Dialog : GuideStep
{
    public TutorialDialog Config = new();

    public override IEnumerator Run(TutorialManager guides) => guides.Dialog(Config);
}

/// <summary>Waits for a page that the player's tap, or the game, is about to open.</summary>
public sealed class GS_WaitUIOpen : GuideStep
{
    private const double Glance = 0.1;

    public UIPageId PageId;

    public override IEnumerator Run(TutorialManager guides)
    {
        for (double end = Time.UnscaledTime + Patience; !App.Instance.UIManager.IsPageOpen(PageId);)
        {
            if (Time.UnscaledTime > end)
                throw new TimeoutException($"A guide waits for the page {PageId}, which does not open.");
            yield return null;
        }
        yield return new WaitForRealSeconds(Glance);
    }
}

public sealed class GS_OpenPage : InstantGuideStep
{
    public UIPageId PageId;

    /// <summary>For the pages of areas.</summary>
    public int DevZoneId;

    /// <summary>What is chosen on the page of a built area: 0 is the area itself.</summary>
    public int SelectIndex;

    protected override void Do(TutorialManager guides)
    {
        var app = App.Instance;
        switch (PageId)
        {
            case UIPageId.ShowScheduleNewPage:
                app.ShowScheduleManager.EnterShowScheduleFunction();
                break;
            case UIPageId.DevZoneBuildPage or UIPageId.DevZoneUpgradePage:
                SimManager.Instance.DevZoneMap[DevZoneId].OpenSelectedUi(reopen: false, isPlaySound: true);
                (app.UIManager.GetPage(UIPageId.DevZoneUpgradePage) as DevZoneUpgradePage)?.TargetListController.CellViewSelected(SelectIndex);
                break;
            case UIPageId.ShopPage:
                app.ShopManager.EnterShopPage(ShopPageTagId.DailyPack);
                break;
            default:
                app.UIManager.TryOpenPage(PageId);
                break;
        }
    }
}

/// <summary>Closes a page, if it is open.</summary>
public sealed class GS_ClosePage : InstantGuideStep
{
    public UIPageId PageId;

    protected override void Do(TutorialManager guides) => App.Instance.UIManager.TryClosePage(PageId);
}

/// <summary>Lets parts of the interface appear that were hidden before.</summary>
public sealed class GS_ShowUi : InstantGuideStep
{
    public string[] UiIds = [];
    public float FadeInTime = 0.8f;

    protected override void Do(TutorialManager guides)
    {
        foreach (string id in UiIds)
            TutorialUiControl.Of(TutorialUiRef.Find(id)).Show(FadeInTime);
    }
}

/// <summary>Hides parts of the interface until they are shown, or the guide ends.</summary>
public sealed class GS_HideUi : InstantGuideStep
{
    public string[] UiIds = [];

    protected override void Do(TutorialManager guides)
    {
        foreach (string id in UiIds)
            TutorialUiControl.Of(TutorialUiRef.Find(id)).Hide();
    }
}

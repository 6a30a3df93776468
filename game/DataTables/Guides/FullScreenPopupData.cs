namespace Festival.Game.DataTables;

/// <summary>A page that the main screen offers by itself.</summary>
public sealed class FullScreenPopupData : TableBean
{
    public int Id;
    public UIPageId TargetPage;

    /// <summary>The smallest opens first.</summary>
    public int Sort;
    public List<FullScreenPopupTrigger> Triggers = [];
    public List<UnlockConditionBase> UnlockConditions = [];
    public List<FullScreenPopupCd> CdList = [];

    /// <summary>Only for pop-ups that features add while the game runs.</summary>
    public bool CanPopOutsideMainPage { get; set; }
}

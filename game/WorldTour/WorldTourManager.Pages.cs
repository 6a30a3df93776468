namespace Festival.Game.WorldTour;

// The way to the tour and back.
public sealed partial class WorldTourManager
{
    /// <summary>Scenes between the concerts that nobody has read yet.</summary>
    private readonly List<WorldTourActionRecord> _dramas = [];

    private bool _isWaitingShowWeakGuide;

    public bool IsWorldTourUIEnable => App.Instance.UIManager.IsPageOpen(UIPageId.WorldTourPage);
    public bool HasDrama => _dramas.Count > 0;

    void IFeature.Enter() => EnterWorldTourFunction();

    public void EnterWorldTourFunction()
    {
        if (IsBaseFunctionValid)
            App.Instance.UIManager.TryOpenPage(UIPageId.WorldTourPage, isModal: true);
        else
            GameMessageManager.ShowLocked(Config.UnlockPlayerLevel);
    }

    /// <summary>For quests: shows which concert to take.</summary>
    public void RedirectToWorldTourFunction()
    {
        _isWaitingShowWeakGuide = IsBaseFunctionValid;
        EnterWorldTourFunction();
    }

    /// <returns>Whether a quest has led the player here. It is asked once.</returns>
    public bool TakeQuestHint()
    {
        bool isWaiting = _isWaitingShowWeakGuide;
        _isWaitingShowWeakGuide = false;
        return isWaiting;
    }

    public void EnterDramaActionPage()
    {
        if (!HasDrama)
            return;
        var drama = Tables.TbWorldTourDramaAction[_dramas[0].Id];
        WorldTourDramaPage.Open(drama.ContentList);
        using (new RecordTransaction(ETransactionName.WorldTourActionComplete))
            _dramas.RemoveAt(0);
        MessageSystem.Send(new WorldTourActionCompleteEvent(drama.Id, WorldTourActionType.Drama));
    }

    /// <summary>A collected concert may be followed by a scene.</summary>
    private void AddDramas()
    {
        foreach (var drama in Tables.TbWorldTourDramaAction.DataList)
            if (drama.BelongedAreaId == Level && drama.UnlockExp == TourNum)
                _dramas.Add(new() { Id = drama.Id, Type = WorldTourActionType.Drama, DramaActionRecord = [default] });
    }
}

namespace Festival.Game.Musicians;

// The ways into the musicians' pages and out of them.
public sealed partial class MusicianManager
{
    public void Enter()
    {
        if (IsBaseFunctionValid)
            EnterMusicianInfoFunction();
        else
            GameMessageManager.ShowLocked(MusicianSystemConfig.Instance.UnlockPlayerLevel);
    }

    public void EnterMusicianInfoFunction()
    {
        App.Instance.UIManager.TryOpenPage(UIPageId.MusicianListPage);
        HasNewMusicianAvailable = false;
    }

    /// <summary>Closes all pages about musicians.</summary>
    public void ExitMusicianInfoFunction()
    {
        foreach (var page in App.Instance.UIManager.GetAllOpenedPage().FindAll(static page => page.HasTag(UIPageTag.MusicianSystem)))
            App.Instance.UIManager.ClosePage(page);
        HasNewMusicianAvailable = false;
    }

    public void OpenMusicianInfo(int musicianId)
    {
        if (GetMusicianModel(musicianId) is not { } musician)
        {
            Log.Warning($"There is no musician {musicianId} to show.");
            return;
        }
        MusicianInfoPage.Open(musician);
        ClearMusicianNewFlag(musicianId);
    }

    public void EnterMusicianRankUp(int musicianId)
    {
        if (GetMusicianModel(musicianId) is { } musician)
            MusicianRankUpPage.Open(musician);
    }

    /// <summary>To the draws, where new musicians come from; as long as there are none, to the list of those still to be found.</summary>
    public void FindMoreMusicians()
    {
        if (App.Instance.GachaManager.IsBaseFunctionValid)
            App.Instance.GachaManager.Enter();
        else
            SingerUIUtility.LeaveFor(this, Enter);
    }
}

namespace Festival.Game.TalentShow;

/// <summary>Everybody who could play, and how famous those are together who will.</summary>
public sealed class TheVocalMusicianListWindow : Component
{
    public const string TutorialFirstMusicianId = "选择第一个歌手";

    public VirtualList MusicianScroller = null!;
    public CorvaneNumberRoller TotalFameNumberRoller = null!;
    public Sequence ScaleAnim = null!;
    public Button BtnTotalFameHint = null!;
    public Sequence AnimIn = null!;

    private TheVocalMiniGameLaunchHandler _launch = null!;

    /// <summary>Somebody goes on stage, or comes down.</summary>
    public event Action? Changed;

    public void Show(TheVocalMiniGameLaunchHandler launch)
    {
        _launch = launch;
        Object.SetActive(true);
        TotalFameNumberRoller.SetNum(launch.TotalFame);
        MusicianScroller.Show<TheVocalMusicianCell>(launch.AllMusicianHave.Count, Fill);
        AnimIn.Restart();
    }

    protected override void Awake() => BtnTotalFameHint.OnTap(OnHintClick);

    private void Fill(TheVocalMusicianCell cell, int index)
    {
        var musician = _launch.AllMusicianHave[index];
        cell.SetData(musician, _launch.IsChosen(musician));
        cell.Clicked -= OnCellClick;
        cell.Clicked += OnCellClick;
        if (index == 0)
            cell.TutorialRef.RegisterId(TutorialFirstMusicianId);
    }

    private void OnCellClick(MusicianModel musician)
    {
        if (_launch.IsChosen(musician))
        {
            AudioManager.PlaySound(AudioClipName.CloseUI);
            _launch.UnassignMusician(musician);
        }
        else if (_launch.AssignMusician(musician))
            AudioManager.PlaySound(AudioClipName.ScheduleArrange);
        else
        {
            AudioManager.PlaySound(AudioClipName.NotAble);
            return;
        }
        MusicianScroller.Refresh();
        TotalFameNumberRoller.SetTarget(_launch.TotalFame);
        ScaleAnim.Restart();
        Changed?.Invoke();
    }

    private static void OnHintClick() => TipsInfoPage.Open(TheVocalSystemConfig.Instance.MiniGameTips);
}

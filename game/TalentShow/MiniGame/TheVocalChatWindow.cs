namespace Festival.Game.TalentShow;

/// <summary>The audience during a show: the player claps by tapping the heart.</summary>
public sealed class TheVocalChatWindow : Component
{
    /// <summary>Seconds without a clap until a finger shows how.</summary>
    private const float FingerHintInterval = 5;

    public Button BtnLike = null!;
    public Text TextLikeClickCount = null!;
    public Sequence AnimLikePump = null!;

    /// <summary>One after the other they fly up.</summary>
    public List<Sequence> Hearts = [];
    public SceneObject RectFingerUI = null!;
    public TheVocalChatContainer ChatContainer = null!;

    private MiniGameRunner _runner = null!;
    private float _sinceClap;
    private int _nextHeart;

    public void Show(MiniGameRunner runner)
    {
        _runner = runner;
        Object.SetActive(true);
        ChatContainer.StartChat();
        RefreshClaps();
    }

    protected override void Awake() => BtnLike.Clicked += OnLikeClick;

    protected override void Update()
    {
        _sinceClap += Time.UnscaledDelta;
        RectFingerUI.SetActive(_sinceClap >= FingerHintInterval);
    }

    private void OnLikeClick()
    {
        AudioManager.PlaySound(AudioClipName.TheVocalMiniGameHeartClick);
        _runner.BoostScoreByPlayer();
        MessageSystem.Send(new DeedEvent(Deed.Applaud));
        Hearts[_nextHeart++ % Hearts.Count].Restart();
        AnimLikePump.Restart();
        RefreshClaps();
    }

    private void RefreshClaps()
    {
        _sinceClap = 0;
        TextLikeClickCount.Value = $"x{_runner.BoostByPlayerCounter}";
    }
}

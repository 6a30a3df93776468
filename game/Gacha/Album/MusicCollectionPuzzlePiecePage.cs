using static Festival.Game.Gacha.MusicCollectionManager;

namespace Festival.Game.Gacha;

/// <summary>One picture, and the tray with its stickers.</summary>
public sealed partial class MusicCollectionPuzzlePiecePage : DataPage<MusicCollectionPuzzlePiecePage, (MusicCollectionPuzzleGroupModel Album, MusicCollectionPuzzleModel Puzzle)>
{
    private const float PaleAlpha = 0.3f, GlowSeconds = 1;

    public Button BtnClose = null!;
    public Button btnPuzzleTips = null!;
    public Button ArrowLeft = null!;
    public Button ArrowRight = null!;
    public Text TitleName = null!;
    public RollingNumber RollerCollectionCoin = null!;
    public RollingNumber RollerDiamond = null!;
    public Image TotalPic = null!;
    public SceneObject FXUI_PuzzleGlow = null!;

    // Below a picture that is not whole.
    public SceneObject UnfinishedArea = null!;
    public MusicCollectionPuzzleRewardItem ShowRewardItem = null!;
    public Button btnFly = null!;
    public Button btnGet = null!;
    public SceneObject paneRedDotPuzzleBox = null!;

    // Below a whole one.
    public SceneObject FinishedArea = null!;
    public Text FinishedDesc = null!;
    public MusicCollectionPuzzleRewardItem RewardItem = null!;
    public SceneObject RewardRedPoint = null!;
    public SceneObject RewardArea = null!;

    private MusicCollectionPuzzleModel _puzzle = null!;
    private Tween? _glow;

    private static MusicCollectionManager Manager => App.Instance.MusicCollectionManager;

    protected override void Awake()
    {
        CloseBy(BtnClose);
        btnPuzzleTips.OnTap(OnPuzzleTipsClick);
        ArrowLeft.OnTap(() => Turn(-1));
        ArrowRight.OnTap(() => Turn(1));
        btnFly.Clicked += OnFlyClick;
        btnGet.OnTap(LeaveForBoxes);
        AwakeStickers();
    }

    protected override void OnEnable()
    {
        MessageSystem.Register<MusicCollectionPuzzlePieceExchange>(OnExchanged);
        MessageSystem.Register<MusicCollectionCoinChangeEvent>(OnCoinsChanged);
        MessageSystem.Register<CurrencyChangedEvent>(OnCurrencyChanged);
    }

    protected override void OnDisable()
    {
        MessageSystem.UnRegister<MusicCollectionPuzzlePieceExchange>(OnExchanged);
        MessageSystem.UnRegister<MusicCollectionCoinChangeEvent>(OnCoinsChanged);
        MessageSystem.UnRegister<CurrencyChangedEvent>(OnCurrencyChanged);
    }

    protected override void OnOpenBefore()
    {
        RollerCollectionCoin.SetTarget(Manager.CurrentCollectionCoin);
        RollerDiamond.SetTarget(App.Instance.AccountManager.GetDiamond);
        Show(Data.Puzzle);
    }

    protected override void OnCloseAfter() => DropAll();

    private void Show(MusicCollectionPuzzleModel puzzle)
    {
        _puzzle = puzzle;
        var row = puzzle.PuzzleInfo;
        TitleName.Value = UiUtility.GetText(row.IdtName);
        FinishedDesc.Value = UiUtility.GetText(row.IdtDesc);
        TotalPic.Source = row.Image;
        ShowRewardItem.SetData(row.RewardType, row.RewardValue);
        RewardItem.SetData(row.RewardType, row.RewardValue, OnRewardClick);
        ArrowLeft.SetActive(Data.Album.GetNeighbour(puzzle, -1) != null);
        ArrowRight.SetActive(Data.Album.GetNeighbour(puzzle, 1) != null);
        ShowStickers();
        Refresh();
    }

    private void Refresh()
    {
        bool isWhole = _puzzle.CheckPuzzleIsFinish, canStick = _puzzle.CheckHavePieceOp;
        (TotalPic.Grey, TotalPic.Alpha) = isWhole ? (0, 1) : (1, PaleAlpha);
        UnfinishedArea.SetActive(!isWhole);
        btnFly.SetActive(canStick);
        btnGet.SetActive(!canStick);
        paneRedDotPuzzleBox.SetActive(Manager.IsFreeBoxWaiting);
        FinishedArea.SetActive(isWhole);
        RewardRedPoint.SetActive(_puzzle.IsCanReward);
        RewardArea.SetActive(_puzzle.IsFinished);
    }

    /// <summary>The last sticker is in: it glows, and then all seams are gone.</summary>
    private void Celebrate()
    {
        AudioManager.PlaySound(AudioClipName.Collection_Finish_Puzzle);
        FXUI_PuzzleGlow.SetActive(true);
        _glow = Tween.Delay(GlowSeconds, ShowStickers, unscaled: true);
    }

    private void Turn(int step)
    {
        if (Data.Album.GetNeighbour(_puzzle, step) is { } next)
            Show(next);
    }

    private void OnExchanged(MusicCollectionPuzzlePieceExchange e) => Show(_puzzle);
    private void OnCoinsChanged(MusicCollectionCoinChangeEvent e) => RollerCollectionCoin.SetTarget(e.NewValue);

    private void OnCurrencyChanged(CurrencyChangedEvent e)
    {
        if (e.type == CurrencyType.Diamond)
            RollerDiamond.SetTarget(e.newValue);
    }

    private void OnPuzzleTipsClick() => MusicCollectionPuzzleDetailPopPage.Open(_puzzle.PuzzleInfo);

    private void OnRewardClick()
    {
        Manager.OnPuzzleReward(_puzzle, RewardItem.Object);
        Refresh();
    }
}

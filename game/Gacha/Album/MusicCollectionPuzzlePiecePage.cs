using static Festival.Game.Gacha.MusicCollectionManager;

namespace Festival.Game.Gacha;

/// <summary>One picture, and the tray with its stickers.</summary>
public sealed partial class MusicCollectionPuzzlePiecePage : DataPage<MusicCollectionPuzzlePiecePage, (MusicCollectionPuzzleGroupModel Album, MusicCollectionPuzzleModel Puzzle)>
{
    private const int Columns = 3;
    private const float PaleAlpha = 0.3f, StickSeconds = 0.4f, GrowSeconds = 0.5f, GlowSeconds = 1.8f, SettleSeconds = 0.35f;

    /// <summary>How large a whole picture is at its moment: nearly as wide as the page.</summary>
    private const float GrandSize = 1.12f;

    public Button BtnClose = null!;
    public Button btnPuzzleTips = null!;
    public Button ArrowLeft = null!;
    public Button ArrowRight = null!;
    public Text TitleName = null!;
    public RollingNumber RollerCollectionCoin = null!;
    public RollingNumber RollerDiamond = null!;

    /// <summary>The picture with all that belongs to it, larger in a wide window.</summary>
    public Widget Table = null!;
    public Widget Board = null!;
    public Image TotalPic = null!;
    public Image WholePic = null!;
    public Sequence Spread = null!;

    /// <summary>Covers the page around a whole picture.</summary>
    public Widget FXUI_PuzzleGlow = null!;
    public SceneObject WholeMark = null!;
    public Text WholeCount = null!;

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
    private Tween? _glow, _growth;

    private static MusicCollectionManager Manager => App.Instance.MusicCollectionManager;

    protected override void Awake()
    {
        CloseBy(BtnClose);
        btnPuzzleTips.OnTap(OnPuzzleTipsClick);
        ArrowLeft.OnTap(() => Turn(-1));
        ArrowRight.OnTap(() => Turn(1));
        btnFly.OnTap(OnFlyClick);
        btnGet.OnTap(LeaveForBoxes);
        this.Listen<MusicCollectionPuzzlePieceExchange>(_ => Show(_puzzle));
        this.Listen<MusicCollectionCoinChangeEvent>(e => RollerCollectionCoin.SetTarget(e.NewValue));
        this.Listen<CurrencyChangedEvent>(OnCurrencyChanged);
        AwakeStickers();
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
        WholeCount.Value = $"{SetItemList.Count}/{SetItemList.Count}";
        FinishedDesc.Value = UiUtility.GetText(row.IdtDesc);
        TotalPic.Source = WholePic.Source = row.Image;
        ShowRewardItem.SetData(row.RewardType, row.RewardValue);
        RewardItem.SetData(row.RewardType, row.RewardValue, OnRewardClick);
        ShowStickers();
        Refresh();
        Place(Vector2.Zero, 0);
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
        ShowArrows(true);
    }

    private void ShowArrows(bool areShown)
    {
        ArrowLeft.SetActive(areShown && Data.Album.GetNeighbour(_puzzle, -1) != null);
        ArrowRight.SetActive(areShown && Data.Album.GetNeighbour(_puzzle, 1) != null);
    }

    /// <summary>The last sticker is in: the picture grows and glows in the middle of the page, and from there on its seams go.</summary>
    private void Celebrate(int lastCell)
    {
        WholePic.MosaicFrom = new((lastCell % Columns + 0.5f) / Columns, 1 - (lastCell / Columns + 0.5f) / Columns);
        AudioManager.PlaySound(AudioClipName.Collection_Finish_Puzzle);
        FinishedArea.SetActive(false);
        ShowArrows(false);
        _growth = Tween.Delay(StickSeconds, Grow, unscaled: true);
    }

    private void Grow()
    {
        foreach (var sticker in FlyItemList)
            sticker.Hide();
        WholeMark.SetActive(true);
        WholePic.SetActive(true);
        Spread.Restart();
        var middle = (CanvasRoot.Current.Size / 2 - Board.Bounds.Center) / Table.Scale;
        _growth = Tween.Float(0, 1, GrowSeconds, share => Place(middle, share), Ease.OutBack, unscaled: true);
        _glow = Tween.Delay(GlowSeconds, () => Settle(middle), unscaled: true);
    }

    private void Settle(Vector2 middle)
    {
        ShowStickers();
        _growth = Tween.Float(1, 0, SettleSeconds, share => Place(middle, share), Ease.InOutSine, unscaled: true).OnComplete(Refresh);
    }

    /// <param name="middle">Of the page, seen from where the picture rests.</param>
    /// <param name="share">How far it is on its way there.</param>
    private void Place(Vector2 middle, float share)
    {
        (Board.Scale, Board.Offset) = (new(float.Lerp(1, GrandSize, share)), middle * share);
        FXUI_PuzzleGlow.Alpha = Math.Clamp(share, 0, 1);
        FXUI_PuzzleGlow.SetActive(share > 0);
    }

    private void Turn(int step)
    {
        if (Data.Album.GetNeighbour(_puzzle, step) is { } next)
            Show(next);
    }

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

namespace Festival.Game.Gacha;

/// <summary>A missing sticker, and how many spare ones it costs.</summary>
public sealed class MusicCollectionPuzzlePieceExchangePage : DataPage<MusicCollectionPuzzlePieceExchangePage, MusicCollectionPuzzlePieceModel>
{
    public Button btnClose = null!;
    public Image outLine = null!;
    public Image pic = null!;
    public List<Image> stars = null!;
    public SceneObject notHaveArea = null!;
    public SceneObject haveArea = null!;
    public Sequence fxuiExploSmoke = null!;
    public SceneObject costArea = null!;
    public Text costText = null!;
    public Button btnExchanged = null!;
    public Button btnGoto = null!;

    private static MusicCollectionManager Manager => App.Instance.MusicCollectionManager;

    protected override void Awake()
    {
        CloseBy(btnClose);
        btnExchanged.OnTap(OnExchanged);
        btnGoto.OnTap(OnGotoClick);
    }

    protected override void OnOpenBefore()
    {
        PuzzleSticker.Cut(Data.PuzzlePieceInfo, pic, outLine);
        PuzzleSticker.Rate(Data.PuzzlePieceInfo, stars);
        Refresh();
    }

    private void Refresh()
    {
        int coins = Manager.CurrentCollectionCoin, price = Data.GetExchangeCoin;
        bool isMissing = !Data.IsHavePiece;
        notHaveArea.SetActive(isMissing);
        haveArea.SetActive(!isMissing);
        costArea.SetActive(isMissing);
        costText.Value = $"<color={(coins < price ? "coral" : "pine")}>{FormatUtility.FormatMoney(coins)}</color>/{FormatUtility.FormatMoney(price)}";
        btnExchanged.SetActive(isMissing && coins >= price);
        btnGoto.SetActive(isMissing && coins < price);
    }

    private void OnExchanged()
    {
        if (!Manager.ExchangePiece(Data))
            return;
        AudioManager.PlaySound(AudioClipName.Collection_GetPuzzlePieces);
        Refresh();
        fxuiExploSmoke.Restart();
    }

    private void OnGotoClick() => MusicCollectionManager.LeaveForBoxes();
}

namespace Festival.Game.Shop;

/// <summary>Boxes of stickers: a free one now and then, more for adverts, and better ones for gold.</summary>
public sealed class ShopPageBlindBox : ShopPagePaneCellItem
{
    private const int FreeBox = 1;

    public Text textName = null!;
    public Text TextAdBoxTimesLeft = null!;
    public Text TextDesc = null!;
    public SceneObject RectRedDotMark = null!;
    public Button BtnFree = null!;
    public AdPayButtons Payment = null!;
    public List<ShopPageBlindBoxOffer> boxes = null!;

    private static MusicCollectionManager Album => App.Instance.MusicCollectionManager;

    protected override void Awake()
    {
        BtnFree.Clicked += OnFreeClick;
        Payment.Paid += static () => Album.OpenAdsBlindBox();
        RefreshEverySecond(Refresh);
    }

    protected override void Refresh()
    {
        bool isFree = Album.HasFreeAdsBlindBoxAvailable;
        int left = Album.AdsBlindBoxAcquireTimesLeft;
        textName.Value = UiUtility.GetText(TableManager.Tables.TbMusicCollectionBlindBox.Get(FreeBox).NameIdt);
        TextAdBoxTimesLeft.Value = $"{left}/{MusicCollectionSystemConfig.Instance.AdsBlindBoxMaxAcquireTimesInDay}";
        TextDesc.SetActive(!isFree);
        TextDesc.Value = left > 0 ? Countdown("Shop_Gacha_Next", Album.NextFreeAdsBlindBoxSecondsLeft) : Countdown("Shop_Gacha_Reset", AppTimeUtil.GetTodayEndTimeStamp() - AppTimeUtil.GetNow());
        RectRedDotMark.SetActive(isFree);
        BtnFree.SetActive(isFree);
        Payment.Object.SetActive(!isFree && left > 0);
        Payment.Show(VideoSceneId.MusicCollectionAdBlindBox);
        for (int i = 0; i < boxes.Count; i++)
            boxes[i].Show(FreeBox + 1 + i);
    }

    private static string Countdown(string idt, double seconds) => $"{UiUtility.GetText(idt)} {FormatUtility.FormatTime(Math.Ceiling(seconds))}";

    private void OnFreeClick()
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        Album.OpenFreeBlindBox();
        Refresh();
    }
}

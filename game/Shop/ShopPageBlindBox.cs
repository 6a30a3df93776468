namespace Festival.Game.Shop;

/// <summary>Boxes of stickers: better ones for gold, and a plain one for nothing or for an advert, a few times a day.</summary>
public sealed class ShopPageBlindBox : ShopPagePaneCellItem
{
    private const int CheapestForGold = 2;

    public List<Button> BtnPurchaseBlindBox = null!;
    public List<Text> TextBlindBoxName = null!;
    public List<Text> TextBlindBoxPrice = null!;
    public Text TextAdBoxTimesLeft = null!;
    public Text TextDesc = null!;
    public Button BtnFree = null!;
    public AdPayButtons Payment = null!;

    private (bool IsFree, int Left) _shown;

    private static MusicCollectionManager Album => App.Instance.MusicCollectionManager;
    private static (bool IsFree, int Left) Current => (Album.IsFreeBoxWaiting, Album.AdsBlindBoxAcquireTimesLeft);

    protected override void Awake()
    {
        for (int i = 0; i < BtnPurchaseBlindBox.Count; i++)
        {
            int box = CheapestForGold + i;
            BtnPurchaseBlindBox[i].OnTap(() => Buy(box));
        }
        BtnFree.OnTap(OnFreeClick);
        Payment.Paid += OnPaid;
        Object.RefreshEvery(1, Tick);
    }

    protected override void Refresh()
    {
        for (int i = 0; i < BtnPurchaseBlindBox.Count; i++)
        {
            var box = TableManager.Tables.TbMusicCollectionBlindBox.Get(CheapestForGold + i);
            TextBlindBoxName[i].Value = UiUtility.GetText(box.NameIdt);
            TextBlindBoxPrice[i].Value = FormatUtility.FormatDiamond(box.Price);
        }
        _shown = Current;
        BtnFree.SetActive(_shown.IsFree);
        Payment.Object.SetActive(!_shown.IsFree && _shown.Left > 0);
        Payment.Show(VideoSceneId.MusicCollectionAdBlindBox);
        TextAdBoxTimesLeft.Value = $"{_shown.Left}/{MusicCollectionSystemConfig.Instance.AdsBlindBoxMaxAcquireTimesInDay}";
        ShowTime();
    }

    private void Tick()
    {
        if (_shown != Current)
            Refresh();
        else
            ShowTime();
    }

    private void ShowTime()
    {
        TextDesc.SetActive(!_shown.IsFree);
        if (_shown.IsFree)
            return;
        double wait = _shown.Left > 0 ? Album.NextFreeAdsBlindBoxSecondsLeft : AppTimeUtil.GetSecondsToNextDay();
        TextDesc.Value = $"{UiUtility.GetText(_shown.Left > 0 ? "Shop_Gacha_Next" : "Shop_Gacha_Reset")} {FormatUtility.FormatTime(Math.Ceiling(wait))}";
    }

    private static void Buy(int box) => Album.PurchaseBlindBox(box);

    private void OnFreeClick()
    {
        Album.OpenFreeBlindBox();
        Refresh();
        Shop.UpdateMainPageShopRedDot();
    }

    private void OnPaid()
    {
        Album.OpenAdsBlindBox();
        Refresh();
    }
}

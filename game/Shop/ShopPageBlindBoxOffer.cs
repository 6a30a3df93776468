namespace Festival.Game.Shop;

/// <summary>A box of stickers for gold.</summary>
public sealed class ShopPageBlindBoxOffer : Component
{
    public Image imageBox = null!;
    public Text textName = null!;
    public Button btnBuy = null!;
    public Text textPrice = null!;

    private int _box;

    public void Show(int box)
    {
        _box = box;
        var row = TableManager.Tables.TbMusicCollectionBlindBox.Get(box);
        imageBox.Source = $"blindBox{box}";
        textName.Value = UiUtility.GetText(row.NameIdt);
        textPrice.Value = FormatUtility.FormatDiamond(row.Price);
        btnBuy.State = App.Instance.AccountManager.IsGoldEnough(row.Price) ? null : "off";
    }

    protected override void Awake() => btnBuy.Clicked += OnClick;

    private void OnClick()
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        App.Instance.MusicCollectionManager.PurchaseBlindBox(_box);
    }
}

namespace Festival.Game.Shop;

/// <summary>The missing keys, all at once.</summary>
public sealed class ShopPageGachaItem : Component
{
    public Image imageIcon = null!;
    public Text textGachaNum = null!;
    public Button btnBuy = null!;
    public Text buyText = null!;

    private MissingKeys _missing;
    private Action? _onBought;

    public void Show(MissingKeys missing, Action onBought)
    {
        (_missing, _onBought) = (missing, onBought);
        imageIcon.Source = RewardManager.GetRewardIconPath(missing.Key);
        textGachaNum.Value = missing.Count.ToString();
        buyText.Value = FormatUtility.FormatDiamond((long)missing.Price.Num * missing.Count);
        btnBuy.State = GameCurrencyUtility.Check(missing.Price, missing.Count) ? null : "off";
    }

    protected override void Awake() => btnBuy.OnTap(OnClick);

    private void OnClick()
    {
        int count = _missing.Count, price = _missing.Price.Num * count;
        if (count == 0 || !ShopManager.CanPayDiamonds(price))
            return;
        using (new RecordTransaction(ETransactionName.KeyChange))
        {
            GameCurrencyUtility.Cost(_missing.Price, count);
            RewardManager.Pay(ETransactionName.KeyChange, _missing.Key, count, btnBuy.Object);
        }
        AnalyticsManager.OnGemConsume($"buy_key_{_missing.Key.ToString()[^1..].ToLowerInvariant()}", price);
        _onBought?.Invoke();
    }
}

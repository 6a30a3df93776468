/*
 * Shows an amount of money over a visitor while an animation plays; the end of that animation, not
 * a timer, closes the bubble.
 */
namespace Festival.Game.Crowd;

/// <summary>What a visitor has just paid.</summary>
public sealed class CrowdTradeSettlement : WorldUIElement
{
    public Text TradeSettlementText = null!;
    public Sequence TradeSettlementAnimation = null!;

    public void SetData(int tradeSettlementValue)
    {
        Span<char> text = stackalloc char[32];
        TradeSettlementText.Write(text[..FormatUtility.FormatMoney(tradeSettlementValue, text)]);
        TradeSettlementAnimation.Restart();
    }

    /// <summary>
    /// Hooked up here because subscribing in SetData would add another handler with each payment.
    /// </summary>
    protected override void Awake() => TradeSettlementAnimation.Completed += OnPlayed;

    private void OnPlayed() => App.Instance.UIManager.CloseWorldUI(this);
}

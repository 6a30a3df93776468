namespace Festival.Game.Shows;

/// <summary>The radio: it wants an advert instead of jars, and is there only now and then.</summary>
public sealed class ReliveOrderSlotAds : ReliveOrderSlot
{
    /// <summary>Its place stays empty for a moment: one sees that somebody has gone.</summary>
    private const double FarewellSeconds = 1;

    public Text TextTalkBubble = null!;
    public AdPayButtons Payment = null!;
    public Button BtnNotValid = null!;
    public Sequence DeliverAnimation = null!;
    public Sequence DeliverInAnimation = null!;

    private double _farewellEnd;

    /// <summary>It has taken so much room from those below, or given it back.</summary>
    public event Action<float>? Moved;

    /// <summary>It has to come or go, and those below with it.</summary>
    public bool IsDue => (Data.HasOrder ? HasLeft || !Object.ActiveSelf : Object.ActiveSelf) && Time.RealTime >= _farewellEnd;

    /// <summary>Its place is still there. If it calls again by then, it takes the same one.</summary>
    private bool HasLeft => DeliverAnimation.Time > 0;

    /// <summary>What it takes from those below.</summary>
    private float Room => Object.ActiveSelf ? Object.Widget!.Bounds.Height : 0;

    public override void SetData(ReliveOrderSlotModel model)
    {
        base.SetData(model);
        Object.SetActive(model.HasOrder);
    }

    public override void RefreshData()
    {
        if (!Object.ActiveSelf || Time.RealTime < _farewellEnd || Data.Order is not { } order)
            return;
        ShowOrder(order);
        TextTalkBubble.Value = UiUtility.GetText(order.ClientDialogueIDT);
        BtnNotValid.SetActive(!Data.CanDeliver);
        Payment.Object.SetActive(Data.CanDeliver);
        Payment.Object.GetOrAddComponent<AlphaGroup>().Interactable = true;
        Payment.Show(VideoSceneId.ReliveOrder_AdsOrderDeliver);
    }

    public void ComeOrGo()
    {
        float before = Room;
        DeliverAnimation.Reset();
        Object.SetActive(Data.HasOrder);
        RefreshData();
        if (Data.HasOrder)
            DeliverInAnimation.Restart();
        Moved?.Invoke(Room - before);
    }

    protected override void Awake()
    {
        base.Awake();
        Payment.Paid += OnPaid;
        BtnNotValid.Clicked += ShowShortage;
    }

    protected override void OnDisable() => DeliverAnimation.Reset();

    private void OnPaid()
    {
        _farewellEnd = Time.RealTime + FarewellSeconds;
        DeliverAnimation.Restart();
        if (Orders.DeliverOrderOnSlot(Data.SlotId, Payment.Object))
        {
            // A second tap would pay for nothing.
            Payment.Object.GetOrAddComponent<AlphaGroup>().Interactable = false;
            return;
        }
        _farewellEnd = 0;
        DeliverAnimation.Reset();
    }
}

namespace Festival.Game.Shows;

/// <summary>The radio: it wants an advert instead of jars, and is there only now and then.</summary>
public sealed class ReliveOrderSlotAds : ReliveOrderSlot
{
    public Text TextTalkBubble = null!;
    public AdPayButtons Payment = null!;
    public Button BtnNotValid = null!;
    public Sequence DeliverAnimation = null!;
    public Sequence DeliverInAnimation = null!;

    /// <summary>It has taken so much room from those below, or given it back.</summary>
    public event Action<float>? Moved;

    public override void SetData(ReliveOrderSlotModel model)
    {
        base.SetData(model);
        Object.SetActive(model.HasOrder);
    }

    public override void RefreshData()
    {
        if (DeliverAnimation.IsPlaying)
            return;
        if (Object.ActiveSelf != Data.HasOrder)
            ComeOrGo(Data.HasOrder);
        if (Data.Order is not { } order)
            return;
        ShowOrder(order);
        TextTalkBubble.Value = UiUtility.GetText(order.ClientDialogueIDT);
        BtnNotValid.SetActive(!Data.CanDeliver);
        Payment.Object.SetActive(Data.CanDeliver);
        Payment.Show(VideoSceneId.ReliveOrder_AdsOrderDeliver);
    }

    protected override void Awake()
    {
        base.Awake();
        Payment.Paid += OnPaid;
        BtnNotValid.Clicked += ShowShortage;
        DeliverAnimation.Completed += OnDelivered;
    }

    protected override void OnDisable() => DeliverAnimation.Reset();

    private void ComeOrGo(bool isComing)
    {
        float room = isComing ? 0 : -Object.Widget!.Bounds.Height;
        Object.SetActive(isComing);
        if (isComing)
        {
            room = Object.Widget!.Bounds.Height;
            DeliverInAnimation.Restart();
        }
        Moved?.Invoke(room);
    }

    private void OnPaid()
    {
        DeliverAnimation.Restart();
        if (!Orders.DeliverOrderOnSlot(Data.SlotId, Payment.Object))
            DeliverAnimation.Reset();
    }

    private void OnDelivered()
    {
        DeliverAnimation.Reset();
        RefreshData();
    }
}

namespace Festival.Game.Shows;

/// <summary>A place at the counter: to be opened, with somebody who waits, or with a delivery on its way.</summary>
public sealed class ReliveOrderSlotNormal : ReliveOrderSlot
{
    private const string LockedAvatar = "visitors";

    public Text TextContext = null!;
    public SceneObject ImgAvatarMask = null!;
    public SceneObject RectOrderUnit = null!;
    public Button BtnDeliver = null!;
    public SceneObject RectWaitDeliveryUnit = null!;
    public ProgressBar ImgWaitProgress = null!;
    public Text TextTimeLeft = null!;
    public Text TextCompleteWaitCostValue = null!;
    public Button BtnCompleteWait = null!;
    public SceneObject RectLockUnit = null!;
    public Button BtnUnlockSlot = null!;
    public Text TextUnlockSlotCostValue = null!;
    public Sequence UnlockAnimation = null!;
    public Sequence DeliverAnimation = null!;
    public Sequence DeliverInAnimation = null!;
    public Sequence RefreshAnimation = null!;

    private ReliveOrderInfo? _shownOrder;
    private bool _isShownDelivering;
    private ShownSeconds _shownSeconds;

    /// <summary>By this name hints find the button that delivers to a client.</summary>
    public static string HintId(int slotId) => $"ReliveOrderSlotBtn_{slotId}";

    public override void SetData(ReliveOrderSlotModel model)
    {
        base.SetData(model);
        (_shownOrder, _isShownDelivering) = (model.Order, model.IsDelivering);
        BtnDeliver.Object.GetOrAddComponent<WeakGuideUiRef>().RegisterId(HintId(model.SlotId));
    }

    /// <summary>Guides point at the first one.</summary>
    public void RegisterIdDeliverBtn() => BtnDeliver.GetComponent<TutorialUiRef>()!.RegisterId();

    public override void RefreshData()
    {
        // He is carrying his jars away: the next look comes when he has gone.
        if (DeliverAnimation.IsPlaying)
            return;
        bool isDelivering = Data.IsDelivering;
        RectLockUnit.SetActive(!Data.IsUnlock);
        ImgAvatarMask.SetActive(!Data.IsUnlock);
        RectWaitDeliveryUnit.SetActive(isDelivering);
        RectOrderUnit.SetActive(Data.HasOrder && !isDelivering);
        BtnRefresh.SetActive(Data.HasOrder && !isDelivering);
        if (Data.Order is { } order)
        {
            ShowOrder(order);
            TextContext.Value = UiUtility.GetText(isDelivering ? "IDT_ReliveOrderPage_OrderDeliveringDialogue" : order.ClientDialogueIDT);
            // It takes taps all the same, and says what is missing.
            BtnDeliver.State = Data.CanDeliver ? null : "off";
        }
        else
            ShowLocked();
        ShowChange(isDelivering);
    }

    protected override void Awake()
    {
        base.Awake();
        BtnDeliver.OnTap(OnDeliverClick);
        BtnCompleteWait.OnTap(OnCompleteWaitClick);
        BtnUnlockSlot.OnTap(OnUnlockClick);
        DeliverAnimation.Completed += OnDelivered;
    }

    protected override void OnDisable() => DeliverAnimation.Reset();

    protected override void Update()
    {
        if (!_isShownDelivering || Data.Order is not { } order)
            return;
        double left = Data.DeliveryTimeLeft;
        ImgWaitProgress.Value = 1 - (float)(left / Math.Max(1, order.CompletionTime));
        if (!_shownSeconds.Follow(left, out int seconds))
            return;
        TextTimeLeft.Value = FormatUtility.FormatTime(seconds);
        TextCompleteWaitCostValue.Value = FormatUtility.FormatMoney(Orders.EvaluateSkipDeliveringCost(Data.SlotId));
    }

    private void ShowLocked()
    {
        ImgAvatar.Source = LockedAvatar;
        TextContext.Value = UiUtility.GetText("IDT_ReliveOrderPage_SlotLock");
        TextUnlockSlotCostValue.Value = FormatUtility.FormatMoney(Data.SlotUnlockCosts.OfType<CostInfo_Diamond>().Sum(static cost => cost.Value));
    }

    private void ShowChange(bool isDelivering)
    {
        if (isDelivering && !_isShownDelivering)
            DeliverInAnimation.Restart();
        else if (Data.Order != _shownOrder)
            (_shownOrder == null ? UnlockAnimation : RefreshAnimation).Restart();
        (_shownOrder, _isShownDelivering, _shownSeconds) = (Data.Order, isDelivering, default);
    }

    private void OnDeliverClick()
    {
        // He has his jars already.
        if (Data.IsDelivering)
            return;
        if (!Data.CanDeliver)
        {
            ShowShortage();
            return;
        }
        DeliverAnimation.Restart();
        Orders.DeliverOrderOnSlot(Data.SlotId, BtnDeliver.Object);
    }

    private void OnDelivered()
    {
        DeliverAnimation.Reset();
        RefreshData();
    }

    private void OnCompleteWaitClick()
    {
        if (Orders.SkipDeliveringOnSlot(Data.SlotId))
            AudioManager.PlaySound(AudioClipName.StageAccelerated);
        else
            GameMessageManager.ShowRefusal("Ui_RequirementTip_Diamond");
    }

    private void OnUnlockClick()
    {
        if (Orders.UnlockOrderSlot(Data.SlotId))
        {
            AudioManager.PlaySound(AudioClipName.UnlockSound);
            RefreshData();
        }
        else
            GameMessageManager.OpenMessageDialogPage(new()
            {
                Title = UiUtility.GetText("ReliveOrderPage_Unlock"),
                Content = UiUtility.GetText("IDT_ReliveOrderPage_NotMeetSlotUnlockCost"),
                ConfirmText = UiUtility.GetText("IDT_ReliveOrderPage_GoToShop"),
                IsShowCancel = true,
                OnConfirm = GoToShop,
            });
    }

    private static void GoToShop() =>
        SingerUIUtility.LeaveFor(App.Instance.ShopManager, static () => App.Instance.ShopManager.EnterShopPage(ShopPageTagId.Currency));
}

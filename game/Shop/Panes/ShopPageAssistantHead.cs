namespace Festival.Game.Shop;

/// <summary>What all assistants do together.</summary>
public sealed class ShopPageAssistantHead : ShopPagePaneCellItem
{
    private static readonly IReadOnlyList<CommonBuffType> Buffs =
    [
        CommonBuffType.OfflineMaxTime, CommonBuffType.OfflineProfit, CommonBuffType.AllProfit, CommonBuffType.ShowScheduleProfit,
        CommonBuffType.DVMaxStack, CommonBuffType.DVCostDiscount, CommonBuffType.OrderProfit,
    ];

    /// <summary>One for each kind of help, in short.</summary>
    public List<IconTextUIGroup> effects = null!;
    public SceneObject paneIcons = null!;
    public SceneObject textNobody = null!;

    /// <summary>The same in words.</summary>
    public SceneObject paneTexts = null!;
    public List<SceneObject> lines = null!;
    public List<Image> effectIcons = null!;
    public List<Text> effectTexts = null!;
    public Button btnShow = null!;
    public Button btnHide = null!;

    private bool _isExpand;

    protected override void Awake()
    {
        btnShow.OnTap(() => Expand(true));
        btnHide.OnTap(() => Expand(false));
    }

    protected override void Refresh()
    {
        bool hasAny = false;
        for (int i = 0; i < effects.Count; i++)
        {
            float value = App.Instance.BuffManager.GetShopAssistantBuffValue(Buffs[i]);
            if (Buffs[i] is not (CommonBuffType.OfflineMaxTime or CommonBuffType.DVMaxStack))
                value *= 100;
            effects[i].Object.SetActive(value > 0);
            lines[i].SetActive(value > 0);
            effects[i].Show(Buffs[i], value);
            var buff = TableManager.Tables.TbBuffType.Get(Buffs[i]);
            effectIcons[i].Source = buff.Icon;
            effectTexts[i].Value = UiUtility.GetText(buff.Desc, $"<color=pine>{MathF.Round(value)}</color>");
            hasAny |= value > 0;
        }
        textNobody.SetActive(!hasAny);
        Expand(_isExpand && hasAny);
        btnShow.SetActive(hasAny && !_isExpand);
    }

    private void Expand(bool isExpand)
    {
        _isExpand = isExpand;
        paneIcons.SetActive(!isExpand);
        paneTexts.SetActive(isExpand);
        btnHide.SetActive(isExpand);
        btnShow.SetActive(!isExpand);
    }
}

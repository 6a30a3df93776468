namespace Festival.Game.Shop;

/// <summary>What all assistants do together.</summary>
public sealed class ShopPageAssistantHead : ShopPagePaneCellItem
{
    private static readonly IReadOnlyList<CommonBuffType> Buffs =
    [
        CommonBuffType.OfflineMaxTime, CommonBuffType.OfflineProfit, CommonBuffType.AllProfit, CommonBuffType.ShowScheduleProfit,
        CommonBuffType.DVMaxStack, CommonBuffType.DVCostDiscount, CommonBuffType.OrderProfit,
    ];

    /// <summary>One for each kind of help.</summary>
    public List<IconTextUIGroup> effects = null!;
    public SceneObject textNobody = null!;

    protected override void Refresh()
    {
        bool hasAny = false;
        for (int i = 0; i < effects.Count; i++)
        {
            float value = App.Instance.BuffManager.GetShopAssistantBuffValue(Buffs[i]);
            bool isPercent = Buffs[i] is not (CommonBuffType.OfflineMaxTime or CommonBuffType.DVMaxStack);
            effects[i].Object.SetActive(value > 0);
            effects[i].Show(Buffs[i], isPercent ? value * 100 : value);
            hasAny |= value > 0;
        }
        textNobody.SetActive(!hasAny);
    }
}

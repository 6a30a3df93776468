namespace Festival.Game.Musicians;

/// <summary>One thing that a musician's next step costs, and how much of it the player has.</summary>
public sealed class SubPageInfoCostItem : Component
{
    public Image Icon = null!;
    public Text Value = null!;

    /// <param name="cost">Null hides it.</param>
    public void SetCostInfo(CostInfo? cost)
    {
        Object.SetActive(cost != null);
        if (cost == null)
            return;
        Icon.Source = GameUiConfig.Instance.GetCostPropertyInfo(cost.GetTypeId())?.PropertyIcon.Address;
        Value.Value = $"<color={(CostUtility.Check(cost) ? "pine" : "brick")}>{FormatUtility.FormatMoney(CostUtility.HeldOf(cost))}</color>/{CostUtility.FormatValue(cost)}";
    }
}

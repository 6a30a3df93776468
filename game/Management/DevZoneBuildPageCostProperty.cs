namespace Festival.Game.Management;

/// <summary>One of the things that a new area is paid with.</summary>
public sealed class DevZoneBuildPageCostProperty : Component
{
    public Image Icon = null!;
    public Text ValueText_Satisfied = null!;
    public Text ValueText_NotSatisfied = null!;

    /// <param name="cost">Null hides it.</param>
    public void SetData(CostInfo? cost)
    {
        Object.SetActive(cost != null);
        if (cost == null)
            return;
        bool isSatisfied = CostUtility.Check(cost);
        Icon.Source = GameUiConfig.Instance.GetCostPropertyInfo(cost.GetTypeId())?.PropertyIcon.Address;
        ValueText_Satisfied.Value = ValueText_NotSatisfied.Value = CostUtility.FormatValue(cost);
        ValueText_Satisfied.SetActive(isSatisfied);
        ValueText_NotSatisfied.SetActive(!isSatisfied);
    }
}

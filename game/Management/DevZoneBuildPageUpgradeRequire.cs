namespace Festival.Game.Management;

/// <summary>One thing that a new area needs.</summary>
public sealed class DevZoneBuildPageUpgradeRequire : Component
{
    public Text ValueText_Satisfied = null!;
    public Text ValueText_Unsatisfied = null!;

    /// <param name="value">Null: nothing is needed, and the row is hidden.</param>
    public void SetData(string? value, bool isSatisfied)
    {
        Object.SetActive(value != null);
        ValueText_Satisfied.Value = ValueText_Unsatisfied.Value = value ?? "";
        ValueText_Satisfied.SetActive(isSatisfied);
        ValueText_Unsatisfied.SetActive(!isSatisfied);
    }
}

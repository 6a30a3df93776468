namespace Festival.Game.MainScreen;

/// <summary>One reward in a grid.</summary>
public sealed class RewardsItemUi : Component
{
    public Image Icon = null!;
    public Image Icon2 = null!;
    public Text CountText = null!;
    public SceneObject SpecialItem = null!;

    public void SetData(RewardsItemData data)
    {
        bool isIcon = data.IconMode == 0;
        Icon.SetActive(isIcon);
        Icon2.SetActive(!isIcon);
        (isIcon ? Icon : Icon2).Source = data.IconPath;
        CountText.Color = data.TextColor;
        CountText.Value = string.IsNullOrEmpty(data.Name) ? $"x{CountOf(data)}" : data.Name;
        SpecialItem.SetActive(data.IsSpecial);
    }

    private static string CountOf(RewardsItemData data)
    {
        long count = Math.Max(data.Count, 1);
        return data.Type == CommonRewardType.Cash ? FormatUtility.FormatMoneyInRewardPages(count) : count.ToString("N0", LocalizationHelper.NumberSigns);
    }
}

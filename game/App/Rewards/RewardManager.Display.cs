namespace Festival.Game;

public sealed partial class RewardManager
{
    /// <summary>The picture of a reward. Assistants and musicians have their own, named by the value.</summary>
    public static string GetRewardIconPath(CommonRewardType type, int value = 0)
    {
        if (type == CommonRewardType.ShopAssistant)
            return TableManager.Tables.TbShopAssistant.Get(value).IconSmall;
        if (type == CommonRewardType.Musician)
            return TableManager.Tables.TbMusicianInfo.Get(value).DefaultAvatarImagePath;
        var icons = GameUiConfig.Instance.RewardIconInfo;
        if (icons.Find(icon => icon.commonRewardType == type) is not { } own)
            return icons[0].CommonIcon.Address ?? "";
        if (string.IsNullOrEmpty(own.CommonIcon.Address))
            Log.Error($" GetRewardIconPath 资源地址不存在！CommonRewardType:{type}-{value}, 请检查游戏UI配置->默认奖励图标");
        return own.CommonIcon.Address ?? "";
    }

    public static string GetBattlePassRewardIconPath(CommonRewardType type, int value = 0)
    {
        string? own = GameUiConfig.Instance.RewardIconInfo.Find(icon => icon.commonRewardType == type)?.BattlePassIcon.Address;
        return string.IsNullOrEmpty(own) ? GetRewardIconPath(type, value) : own;
    }

    public static Color32 GetRewardTextColor(CommonRewardType type) =>
        GameUiConfig.Instance.RewardIconInfo.Find(icon => icon.commonRewardType == type)?.CommonRewardColor ?? RewardIconConfig.TextColor;

    /// <summary>The amount as it would be paid now: minutes of income become cash.</summary>
    public static int GetRewardValue(CommonRewardType type, int value) => type switch
    {
        CommonRewardType.LikeRealMinutes => App.Instance.LikesCollectManager.EvaluateLikesGenerateInRealMinutes(value),
        CommonRewardType.Cash => App.Instance.SimManager.GetTotalProfitByRealTime(value),
        _ => value,
    };

    public static string GetRewardStringFormatValue(CommonRewardType type, int value, string frontAdd = "") => type switch
    {
        CommonRewardType.ShopAssistant => UiUtility.GetText(TableManager.Tables.TbShopAssistant.Get(value).Name),
        CommonRewardType.Musician => UiUtility.GetText(TableManager.Tables.TbMusicianInfo.Get(value).Name),
        CommonRewardType.NoAds => UiUtility.GetText("Shop_VIP_Txt_Noads"),
        CommonRewardType.Cash or CommonRewardType.CashFixed => frontAdd + FormatUtility.FormatMoneyInSmallBox(GetRewardValue(type, value)),
        _ when IsCounted(type) => frontAdd + FormatUtility.FormatDiamond(GetRewardValue(type, value)),
        _ => frontAdd + value,
    };

    /// <summary>The short amount below an icon. Empty for what speaks for itself.</summary>
    public static string GetRewardDialogName(CommonRewardType type, int value, string frontAdd = "x") => type switch
    {
        CommonRewardType.Cash or CommonRewardType.CashFixed => frontAdd + FormatUtility.FormatMoneyInRewardPages(GetRewardValue(type, value)),
        _ when IsCounted(type) => frontAdd + FormatUtility.FormatDiamond(GetRewardValue(type, value)),
        _ => "",
    };

    private static bool IsCounted(CommonRewardType type) => type
        is CommonRewardType.Diamond or CommonRewardType.Album or CommonRewardType.Gold
        or CommonRewardType.GachaKeyB or CommonRewardType.GachaKeyA or CommonRewardType.GachaKeyS
        or CommonRewardType.AdTicket or CommonRewardType.NormalDv or CommonRewardType.AdvancedDv or CommonRewardType.Like or CommonRewardType.LikeRealMinutes;
}

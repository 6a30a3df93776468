using System.Security.Cryptography;
using System.Text;

namespace Festival.Game.Platform;

// Gift codes. A code counts as used in the same save that pays for it, and no log ever holds one.
public sealed partial class IAPManager
{
    private const int AlreadyUsed = 203, ForAnotherGame = 204;

    /// <param name="callback">After it has paid, or was refused because it had been used.</param>
    public void UseCdKey(string code, Action? callback) => SdkAppManager.QueryCdKey(code.Trim(), (content, error) =>
    {
        if (content == null)
            ShowCdKeyError(error);
        else if (Records.GetAnalyticsData(KeyOf(content)) != 0 || content.IsGift && Records.GiftCDKeyUseCount > 0)
        {
            callback?.Invoke();
            ShowCdKeyError(AlreadyUsed);
        }
        else if (content.Rewards.SelectMany(RewardsOf).ToList() is { Count: > 0 } rewards)
        {
            ApplyCdKeyReward(content, rewards);
            callback?.Invoke();
        }
        else
            ShowCdKeyError(ForAnotherGame);
    });

    private static void ApplyCdKeyReward(GiftCode code, List<CommonRewardData> rewards)
    {
        using var save = new RecordTransaction(ETransactionName.CDKeyUse);
        Records.SetAnalyticsData(KeyOf(code), 1);
        if (code.IsGift)
            Records.RecordGiftCodeUsed();
        RewardManager.PayInDialog(ETransactionName.CDKeyUse, rewards, UiUtility.GetText("Rewards_Tips_Shop"));
    }

    private static IEnumerable<CommonRewardData> RewardsOf((int Id, int Value) entry)
    {
        var content = TableManager.Tables.TbCDKeyRedeemItem.GetOrDefault(entry.Id)?.RewardContent;
        return content switch
        {
            null => [],
            CDKeyRewardContent_Musician musician => [new() { RewardType = CommonRewardType.Musician, Value = musician.MusicianId }],
            CDKeyRewardContent_ShopPack { ShopPackId_Ref.IapDataList: [var first, ..] } => RewardsOf(first.IapId_Ref!),
            CDKeyRewardContent_ShopPack => [],
            _ => [new() { RewardType = KindOf(content), Value = entry.Value }],
        };
    }

    private static CommonRewardType KindOf(CDKeyRewardContentBase content) => content switch
    {
        CDKeyRewardContent_Cash => CommonRewardType.CashFixed,
        CDKeyRewardContent_Gold => CommonRewardType.Gold,
        CDKeyRewardContent_Diamond => CommonRewardType.Diamond,
        CDKeyRewardContent_Album => CommonRewardType.Album,
        CDKeyRewardContent_AdTicket => CommonRewardType.AdTicket,
        CDKeyRewardContent_GachaKeyB => CommonRewardType.GachaKeyB,
        CDKeyRewardContent_GachaKeyA => CommonRewardType.GachaKeyA,
        CDKeyRewardContent_GachaKeyS => CommonRewardType.GachaKeyS,
        CDKeyRewardContent_MusicianFragmentB => CommonRewardType.MusicianFragmentB,
        CDKeyRewardContent_MusicianFragmentA => CommonRewardType.MusicianFragmentA,
        CDKeyRewardContent_MusicianFragmentS => CommonRewardType.MusicianFragmentS,
        _ => throw new ArgumentOutOfRangeException(nameof(content), content, null),
    };

    private static void ShowCdKeyError(int code) => GameMessageManager.OpenMessageDialogPage(new()
    {
        Title = UiUtility.GetText("PurchaseOrder_Tips_RedemptionFailed"),
        Content = code is > 200 and <= ForAnotherGame ? UiUtility.GetText($"RedemptionCode_Txt_Fail{code - 200}") : code.ToString(),
    });

    /// <summary>The save remembers a code without holding its letters.</summary>
    private static string KeyOf(GiftCode code) => "GiftCode_" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(code.CdKey)), 0, 8);
}

using System.Collections.Frozen;
using System.Reflection;
using Festival.Game.DataTables;
using static Festival.Game.DataTables.CommonRewardType;

namespace Festival.Content;

/// <summary>Every feature pays only some kinds of rewards. The others would be shown, taken and never arrive.</summary>
internal static class RewardChecks
{
    private static readonly Type[] Purse = [typeof(RewardInfo_Cash), typeof(RewardInfo_Gold), typeof(RewardInfo_Diamond), typeof(RewardInfo_GachaKeyB), typeof(RewardInfo_GachaKeyA), typeof(RewardInfo_GachaKeyS)];
    private static readonly Type[] Abroad = [.. Purse, typeof(RewardInfo_CashRealMinutes), typeof(RewardInfo_Album)];
    private static readonly Type[] Goods = [.. Purse.Skip(1), typeof(RewardInfo_CashRealMinutes), typeof(RewardInfo_Musician)];
    private static readonly Type[] Starlights = [typeof(RewardInfo_Starlight), typeof(RewardInfo_HighStarlight)];

    private static readonly FrozenDictionary<Type, Type[]> PaidBy = new Dictionary<Type, Type[]>
    {
        [typeof(ChapterTaskData)] = Purse,
        [typeof(ChapterTaskAdsInfoList)] = Purse,
        [typeof(QuestInfo)] = Purse,
        [typeof(AdsQuestInfo)] = Purse,
        [typeof(ReliveOrderInfo)] = [.. Purse, typeof(RewardInfo_Album)],
        [typeof(WorldTourAction_Show)] = Abroad,
        [typeof(WorldTourAction_AdShow)] = Abroad,
        [typeof(WorldTourAgencyLevelData)] = Abroad,
        [typeof(WorldTourAreaRewardData)] = [.. Purse, typeof(RewardInfo_CashRealMinutes), typeof(RewardInfo_Musician)],
        [typeof(ActivityShopItemInfo)] = [.. Goods, .. Starlights],
        [typeof(TheVocalShopItemInfo)] =
        [
            .. Goods, .. Starlights, typeof(RewardInfo_Album), typeof(RewardInfo_AdTicket),
            typeof(RewardInfo_MusicianFragmentB), typeof(RewardInfo_MusicianFragmentA), typeof(RewardInfo_MusicianFragmentS),
        ],
        [typeof(TheVocalTaskInfo)] = [.. Goods, typeof(RewardInfo_ShowTicket), typeof(RewardInfo_Tape)],
        [typeof(TheVocalStageTargetInfo)] = [typeof(RewardInfo_Diamond), typeof(RewardInfo_Album), typeof(RewardInfo_Like), typeof(RewardInfo_Tape)],
        [typeof(TheVocalMiniGamePerkEffect_CurrencyReward)] = [typeof(RewardInfo_Diamond), typeof(RewardInfo_Album), typeof(RewardInfo_Tape)],
    }.ToFrozenDictionary();

    private static readonly CommonRewardType[] NeverPaid = [GiftPack, Collection, BattlePass1Premium, BattlePass1Luxury, FavoritesCoin, EndPosition];

    // Blind boxes need a feature that opens them.
    private static readonly Type[] OpensBoxes =
    [
        typeof(RankPhaseRewardInfo), typeof(GachaPhaseRewardInfo), typeof(LadderGiftIRewardInfo), typeof(LadderGiftPhaseRewardInfo),
        typeof(TurntableItemInfo), typeof(TurntableProcessRewardInfo), typeof(TurntableTaskProcessRewardInfo),
    ];

    public static string? FindMistake(TableBean owner)
    {
        if (owner is CommonRewardData or RewardTypeData)
            return null; // Whoever holds it is asked.
        foreach (var field in owner.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
            foreach (object value in FieldChecks.ValuesOf(field, owner))
                if (!IsPaid(owner.GetType(), value))
                    return $"{owner.GetType().Name} does not pay {NameOf(value)}.";
        return null;
    }

    private static string NameOf(object value) => value is RewardInfo ? value.GetType().Name : $"{(value as CommonRewardData)?.RewardType ?? value}";

    private static bool IsPaid(Type owner, object value) => value switch
    {
        RewardInfo reward => PaidBy.TryGetValue(owner, out var kinds) && kinds.Contains(reward.GetType()),
        CommonRewardData reward => IsPaid(owner, reward.RewardType),
        >= MysteryBoxesStar1 and <= MysteryBoxesStar4 => OpensBoxes.Contains(owner),
        CommonRewardType kind => !NeverPaid.Contains(kind),
        _ => true,
    };
}

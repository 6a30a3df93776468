namespace Festival.Tests.DataTables;

public sealed class TypeIdTests
{
    // Files and purchases name classes by these numbers, so a renamed class would silently break them.
    private const string Ids = """
        ActivityInfo -520434843 AgencyLevelUpCondition_TourNum 1628817784 AttributeIncrease_HigherQualityDVAmount -548084975 AttributeIncrease_HigherQualityDVChance -495868435
        AttributeIncrease_MusicStudioBonus -691366195 AttributeIncrease_ProducedDVAmount -1199925929 AttributeIncrease_ShowIncome -1839817713 BuffInfo_Cash -1193656535
        BuffInfo_Customer 1488869588 BuffInfo_InteractionTime 890929737 BuffInfo_LikesGenPerSec -1700398722 BuffInfo_LikesStorageCount -1959449350 BuffInfo_MaxCrowdCount 279089584
        BuffInfo_MaxStandCount -212207577 BuffInfo_Power 1663779791 BuffInfo_Time -1193142589 BuffInfo_Tip -177035803 BuffTypeData -1032087937 CDKeyRedeemItemInfo -9096685
        CDKeyRewardContent_AdTicket 859943802 CDKeyRewardContent_Album 455137252 CDKeyRewardContent_Cash 1815846686 CDKeyRewardContent_Diamond 1875702153
        CDKeyRewardContent_GachaKeyA -1903577767 CDKeyRewardContent_GachaKeyB -1903577766 CDKeyRewardContent_GachaKeyS -1903577749 CDKeyRewardContent_Gold 1815979083
        CDKeyRewardContent_Musician -905973636 CDKeyRewardContent_MusicianFragmentA -1062444331 CDKeyRewardContent_MusicianFragmentB -1062444330
        CDKeyRewardContent_MusicianFragmentS -1062444313 CDKeyRewardContent_ShopPack -2095285094 CommonRewardData 1188805324 ConsumeInfo_Power 1215150376
        CostInfo_AdvancedDv 1251074320 CostInfo_Album 900270131 CostInfo_Cash 1691658479 CostInfo_Diamond 151669272 CostInfo_Gold 1691790876 CostInfo_HighStarlight -268611514
        CostInfo_Like 1691934035 CostInfo_MusicianFragmentQuality0 -1175713426 CostInfo_MusicianFragmentQuality1 -1175713425 CostInfo_MusicianFragmentQuality2 -1175713424
        CostInfo_MusicianFragmentQuality3 -1175713423 CostInfo_NormalDv -2123622507 CostInfo_Starlight 514546120 FullScreenPopupCd_DailyPopupCount 8789031
        FullScreenPopupCd_Time 1421809218 FullScreenPopupTrigger_ClosePage 714381367 FullScreenPopupTrigger_Login 425514745 FullScreenPopupTrigger_SwitchGameToForeground 1561868532
        GameCurrencyNum 1736634971 GuideTrigger_ChapterTaskComplete 1399182352 GuideTrigger_Login -2080377490 GuideTrigger_SimLevelScore -1201918294
        GuideTrigger_SingerNum -63198737 GuideTriggerr_CashNotEnough -792179617 GuideTriggerr_DevZoneUpgradeComplete -351883131 GuideTriggerr_OpenPage -354935190
        GuideTriggerr_PlayerLevel 1874853138 GuideTriggerr_ReliveOrderSystemUnlock 1071755857 OrderGroupRuleInfo 343027139 PityRewardInfo -1965646237 PuzzleGroupInfo -1109110489
        PuzzleInfo -589063404 PuzzlePieceInfo 487659030 PuzzlePieceQualityInfo 1012820965 PuzzlePieceRandomConfig 499597133 QuestInfo 678440616 RankInitInfo 1538005298
        RankPhaseRewardInfo 1868363396 RankRewardInfo -2016520495 RankVolatilityInfo 1307473607 ReliveOrderInfo -674971083 ReliveOrderSlotInfo -1153247789
        RewardInfo_AdTicket -1228489047 RewardInfo_Album 1655714581 RewardInfo_Cash -223634995 RewardInfo_CashRealMinutes 1332070740 RewardInfo_Diamond 284312698
        RewardInfo_GachaKeyA 2074480650 RewardInfo_GachaKeyB 2074480651 RewardInfo_GachaKeyS 2074480668 RewardInfo_Gold -223502598 RewardInfo_HighStarlight 1151629608
        RewardInfo_Like -223359439 RewardInfo_Musician 1300560811 RewardInfo_MusicianFragmentA 1679785094 RewardInfo_MusicianFragmentB 1679785095
        RewardInfo_MusicianFragmentC 1679785096 RewardInfo_MusicianFragmentS 1679785112 RewardInfo_ShowTicket 1575912323 RewardInfo_Starlight -864140374 RewardInfo_Tape -223128644
        RewardTypeData 1770149723 SevenDaySignInLoopRewardData 726032278 SevenDaySignInRewardData -591278510 ShopAssistantData 270307914 ShopCashConfigData 944939837
        ShopGiftPackConfigData 1986462963 ShopPackPushTiming_CloseGachaBoxOpenPage -2018038442 ShopPackPushTiming_NotEnoughCashForSimBuilding 724687860
        ShopPackPushTiming_NotEnoughExpWhenLevelUpMusician 627003064 ShopPackPushTiming_NotEnoughFameForWorldTour -38118669
        ShopPackPushTiming_NotEnoughFragmentWhenRankUpMusician 1872089633 ShopPackPushTiming_NotEnoughGoldForSimBuilding 341364321 ShopPackPushTiming_ReachPlayerLevel -657407756
        ShopPackPushTiming_RefuseWatchAds -1421125159 ShopTipsData -917675232 ShopWindowMusicianFragmentData -1179496583 ShopwindowConfigData 619956250 StageInfoData 1616301198
        TTheVocalShopInfo 455115764 TheVocalChatInfo -2069842990 TheVocalMiniGamePerkEffect_CurrencyReward 1932554699 TheVocalMiniGamePerkEffect_FameIncrease 575249632
        TheVocalMiniGameSlotDefaultSequenceInfo -1861667395 TurntableItemInfo 1628994794 TurntableTaskInfo 41332316 UnlockCondition_ChapterTaskComplete -1377607525
        UnlockCondition_DevZoneCanBuild -1975926065 UnlockCondition_DevZoneLevel 2116426451 UnlockCondition_IAPPurchaseReach -213240406
        UnlockCondition_LadderGiftFunctionOpen -1232198652 UnlockCondition_MusicianUnlockNumReach 1484299666 UnlockCondition_OfflineMinute -182572121
        UnlockCondition_PlayerLevel -353654029 UnlockCondition_QuestComplete -1832686069 UnlockCondition_RankRewardReach -1824549496 UnlockCondition_SelfDevZoneLevel 1005655103
        UnlockCondition_ShopPackExpiredAndUnpurchased 27662361 UnlockCondition_SimLevelScore 1895087989 UnlockCondition_Tutorial -29063282
        UnlockCondition_TutorialComplete -1360875801 UnlockCondition_TutorialNotFinish -1226985128 UnlockCondition_WorldTourAreaComplete 895971552 WeeklyPackData -566730228
        WorldTourAction_AdShow 1322285095 WorldTourAction_Drama 2124065568 WorldTourAction_Show 68955940 WorldTourFundConfigData -2669997 WorldTourFundData -1283310287
        """;

    [Fact]
    public void Every_class_keeps_its_number()
    {
        string[] words = Ids.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        foreach (string[] pair in words.Chunk(2))
            Assert.Equal((pair[0], int.Parse(pair[1])), (pair[0], TableBean.IdOf(typeof(TableBean).Assembly.GetType($"{typeof(TableBean).Namespace}.{pair[0]}", throwOnError: true)!)));
    }
}

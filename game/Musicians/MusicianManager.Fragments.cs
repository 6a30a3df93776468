namespace Festival.Game.Musicians;

// Fragments, and what they can be exchanged for.
public sealed partial class MusicianManager
{
    private const int ExchangeColumns = 3;

    private readonly Dictionary<MusicianQualityType, int> _musicianFragmentDict = [];

    public int GetMusicianFragmentAmount(MusicianQualityType qualityType) => _musicianFragmentDict.GetValueOrDefault(qualityType);

    public void AddMusicianFragment(MusicianQualityType qualityType, int count)
    {
        using var save = new RecordTransaction(ETransactionName.MusicianFragmentChange);
        SetFragments(qualityType, GetMusicianFragmentAmount(qualityType) + count);
    }

    /// <summary>Inside the transaction of what is bought with them.</summary>
    public void CostMusicianFragment(MusicianQualityType qualityType, int count) =>
        SetFragments(qualityType, Math.Max(0, GetMusicianFragmentAmount(qualityType) - count));

    public void FragmentExchangeMusician(int musicianID, MusicianQualityType costFragmentQualityType, int constFragmentCount)
    {
        if (!HasFragments(costFragmentQualityType, constFragmentCount) || GetMusicianModel(musicianID) is not { IsUnlocked: false } musician)
            return;
        using (new RecordTransaction(ETransactionName.FragmentExchangeMusician))
        {
            RewardManager.Pay(ETransactionName.FragmentExchangeMusician, CommonRewardType.Musician, musicianID);
            CostMusicianFragment(costFragmentQualityType, constFragmentCount);
        }
        AnalyticsManager.OnSingerFragmentConsume("singer_convert", costFragmentQualityType, constFragmentCount);
        AnalyticsManager.OnSingerGet("singer_convert", musicianID, musician.QualityType, 1);
        MessageSystem.Send(new FragmentExchangeMusicianEvent(constFragmentCount, musicianID, costFragmentQualityType));
    }

    /// <param name="startTransform">The reward flies from here.</param>
    public void FragmentExchangeCommonReward(
        CommonRewardType itemType, int itemCount, MusicianQualityType costFragmentQualityType, int constFragmentCount, SceneObject? startTransform = null)
    {
        if (!HasFragments(costFragmentQualityType, constFragmentCount))
            return;
        if (itemType != CommonRewardType.Diamond)
            throw new ArgumentOutOfRangeException(nameof(itemType), itemType, null);
        using (new RecordTransaction(ETransactionName.FragmentExchangeCommonReward))
        {
            RewardManager.Pay(ETransactionName.FragmentExchangeCommonReward, itemType, itemCount, startTransform);
            CostMusicianFragment(costFragmentQualityType, constFragmentCount);
        }
        AnalyticsManager.OnSingerFragmentConsume("singer_convert", costFragmentQualityType, constFragmentCount);
        AnalyticsManager.OnGemGet("singer_convert", itemCount, "");
        MessageSystem.Send(new FragmentExchangeCommonRewardEvent(itemCount, constFragmentCount, itemType, costFragmentQualityType));
    }

    /// <summary>The rows of the exchange's page for one quality.</summary>
    public void GetMusicianClipExchangePageAllData(ref List<MusicianClipExchangeListCallData> listCallDatas, MusicianQualityType selectedQualityType)
    {
        listCallDatas.Clear();
        if (TableManager.Tables.TMusicianClipExchangeConfig.GetOrDefault(selectedQualityType) is not { } row)
            return;
        var candidates = _musicianModelList.FindAll(musician => !musician.IsUnlocked && musician.QualityType == selectedQualityType);
        if (candidates.Count > 0)
            listCallDatas.Add(new(MusicianClipExchangeListItemType.UnlockedSingerTitle, [], []));
        foreach (var musicians in candidates.Chunk(ExchangeColumns))
            listCallDatas.Add(new(MusicianClipExchangeListItemType.MusicianGirdItem, [.. musicians], []));
        listCallDatas.Add(new(MusicianClipExchangeListItemType.DiamondExchangeTitle, [], []));
        foreach (var offers in row.DiamondValue.Chunk(ExchangeColumns))
            listCallDatas.Add(new(MusicianClipExchangeListItemType.DiamondExchangeGridItem, [], [.. offers]));
    }

    /// <summary>Whether any exchange can be paid.</summary>
    /// <param name="findQuality">Only musicians of this quality; -1 for all. Diamonds are offered for every quality but C all the same.</param>
    public bool CheckPlayerFragmentIsExchange(int findQuality = -1)
    {
        foreach (var row in TableManager.Tables.TMusicianClipExchangeConfig.DataList)
        {
            if (GetMusicianFragmentAmount(row.Id) < row.ExchangeValue.Value)
                continue;
            if (row.Id != MusicianQualityType.C && row.DiamondValue.Count > 0)
                return true;
            if ((findQuality == -1 || findQuality == (int)row.Id) && _musicianModelList.Exists(musician => !musician.IsUnlocked && musician.QualityType == row.Id))
                return true;
        }
        return false;
    }

    private bool HasFragments(MusicianQualityType quality, int count)
    {
        if (GetMusicianFragmentAmount(quality) >= count)
            return true;
        GameMessageManager.AddHintToast(new(DescriptionIdt: "MusicianRankUpPage_MusicianFragmentsNotEnoughContent"));
        return false;
    }

    private void SetFragments(MusicianQualityType quality, int count)
    {
        _musicianFragmentDict[quality] = count;
        MessageSystem.Send(new MusicianFragmentChangeEvent(count, quality));
    }
}

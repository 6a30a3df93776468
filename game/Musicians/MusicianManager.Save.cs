namespace Festival.Game.Musicians;

public sealed partial class MusicianManager
{
    public void Load(GameRecord record)
    {
        _musicianArchiveDict.Clear();
        _musicianFragmentDict.Clear();
        _musicianUpgradeCounterDict.Clear();
        if (record.MusicianSystemVersion == MusicianSystemVersion.NoVersion)
        {
            SetDefaultData();
            return;
        }
        IsBaseFunctionValid = record.HasMusicianSystemUnlock;
        IsSkinFunctionValid = record.HasMusicianSkinUnlock;
        IsStoryFunctionValid = record.HasMusicianStoryUnlock;
        _musicianFragmentDict[MusicianQualityType.C] = record.MusicianFragmentQualityC;
        _musicianFragmentDict[MusicianQualityType.B] = record.MusicianFragmentQualityB;
        _musicianFragmentDict[MusicianQualityType.A] = record.MusicianFragmentQualityA;
        _musicianFragmentDict[MusicianQualityType.S] = record.MusicianFragmentQualityS;
        _musicianUpgradeCounterDict[MusicianQualityType.C] = record.MusicianUpgradeCounterQualityC;
        _musicianUpgradeCounterDict[MusicianQualityType.B] = record.MusicianUpgradeCounterQualityB;
        _musicianUpgradeCounterDict[MusicianQualityType.A] = record.MusicianUpgradeCounterQualityA;
        _musicianUpgradeCounterDict[MusicianQualityType.S] = record.MusicianUpgradeCounterQualityS;

        if (record.MusicianSystemVersion == MusicianSystemVersion.Init)
            LoadFirstVersion(record);
        else
            foreach (var musician in record.MusicianRecords)
                _musicianArchiveDict.Add(musician.Id, MusicianArchive.From(musician));
        if (record.MusicianSystemVersion < MusicianSystemVersion.AfterAppVersion_0_9_0)
            LimitLevels();
    }

    public void Save(GameRecord record)
    {
        record.MusicianSystemVersion = MusicianSystemVersion.AfterAppVersion_0_9_0;
        record.HasMusicianSystemUnlock = IsBaseFunctionValid;
        record.HasMusicianSkinUnlock = IsSkinFunctionValid;
        record.HasMusicianStoryUnlock = IsStoryFunctionValid;
        record.MusicianRecords = [.. _musicianArchiveDict.Values.Select(static musician => musician.ToRecord())];
        record.MusicianFragmentQualityC = GetMusicianFragmentAmount(MusicianQualityType.C);
        record.MusicianFragmentQualityB = GetMusicianFragmentAmount(MusicianQualityType.B);
        record.MusicianFragmentQualityA = GetMusicianFragmentAmount(MusicianQualityType.A);
        record.MusicianFragmentQualityS = GetMusicianFragmentAmount(MusicianQualityType.S);
        record.MusicianUpgradeCounterQualityC = GetMusicianQualityUpgradeCounter(MusicianQualityType.C);
        record.MusicianUpgradeCounterQualityB = GetMusicianQualityUpgradeCounter(MusicianQualityType.B);
        record.MusicianUpgradeCounterQualityA = GetMusicianQualityUpgradeCounter(MusicianQualityType.A);
        record.MusicianUpgradeCounterQualityS = GetMusicianQualityUpgradeCounter(MusicianQualityType.S);
    }

    private void SetDefaultData()
    {
        (IsBaseFunctionValid, IsSkinFunctionValid, IsStoryFunctionValid) = (false, false, false);
        foreach (var starter in MusicianSystemConfig.Instance.DefaultUnlockMusicians)
            if (TableManager.Tables.TbMusicianInfo.GetOrDefault(starter.MusicianID) != null)
                _musicianArchiveDict.TryAdd(starter.MusicianID, new(starter.MusicianID, level: 1, rank: 0, isNew: true));
    }

    /// <summary>Fragments belonged to single musicians then, and ranks followed levels.</summary>
    private void LoadFirstVersion(GameRecord record)
    {
        var table = TableManager.Tables.TbMusicianInfo;
        foreach (var fragments in record.MusicianFragmentRecords)
            if (table.GetOrDefault(fragments.MusicianId) is { } row)
                _musicianFragmentDict[row.QualityType] += fragments.Amount;
        foreach (var musician in record.MusicianRecords)
            if (table.GetOrDefault(musician.Id) is { } row)
                _musicianArchiveDict.Add(musician.Id, new(musician.Id, musician.Level, FirstVersionRank(row.QualityType, musician.Level), musician.IsNew));
    }

    private int FirstVersionRank(MusicianQualityType quality, int level)
    {
        var ranks = RanksOf(quality);
        int reached = ranks.FindLastIndex(rank => rank.MaxLevelAtThisRank <= level);
        return reached < 1 ? 0 : Math.Min(reached + 1, ranks.Count - 1);
    }

    /// <summary>Higher levels could be reached once. Those who were just granted keep theirs.</summary>
    private void LimitLevels()
    {
        foreach (var musician in _musicianArchiveDict.Values)
            if (!musician.IsNew && TableManager.Tables.TbMusicianInfo.GetOrDefault(musician.Id) is { } row)
                musician.Level = Math.Min(musician.Level, GetQuality(row.QualityType).MaxLevel);
    }
}

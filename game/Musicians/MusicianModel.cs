namespace Festival.Game.Musicians;

public enum MusicianAssignState { Idle, AssignedToShow, AssignedToMusicStudio }

/// <summary>A musician as the pages see one, owned or not. Reckoned anew from the save and the tables whenever something changes.</summary>
public sealed class MusicianModel
{
    private readonly MusicianManager _musicians;
    private readonly MusicianInfoData _row;
    private readonly MusicianAttributeIncrease _base, _max;
    private MusicianAttributeIncrease _current, _growthNextLevel, _growthNextRank;

    public MusicianModel(MusicianManager musicians, MusicianInfoData row)
    {
        (_musicians, _row) = (musicians, row);
        _base = new(row.BaseShowIncome, row.BaseMusicStudioBonus, row.BaseProducedDVAmount, row.BaseHigherQualityDVChance, row.BaseHigherQualityDVAmount);
        int maxRank = musicians.GetMaxRank(QualityType);
        _max = AttributesAt(MaxLevel, maxRank);
        MaxFrame = FameAt(MaxLevel, maxRank);
        UpdateModel();
    }

    public int Id => _row.Id;
    public MusicianQualityType QualityType => _row.QualityType;
    public string Name => _row.Name;
    public string Desc => _row.Desc;

    /// <summary>The style of panels behind the portrait.</summary>
    public string QualityStyle => $"quality{QualityType}";
    public string AvatarImagePath => Skin?.AvatarImagePath ?? OwnAvatarImagePath;
    public string OwnAvatarImagePath => _row.DefaultAvatarImagePath;

    /// <summary>The figures that stand for the musician on a stage; the first one everywhere else.</summary>
    public List<int> ActorsIdList => Skin?.ActorsId ?? _row.DefaultActorsId;

    /// <summary>What can be bought besides the musician's own clothes.</summary>
    public List<MusicianSkinItem> Skins => _row.SkinLibraryId_Ref?.SkinList ?? [];

    /// <summary>Null: in his own clothes.</summary>
    public MusicianSkinItem? Skin { get; private set; }
    public List<string> ShowSequenceAddressList => _row.UsedShowSequences;
    public string GachaSequenceAddress => _row.GachaSequence;

    /// <summary>Told piece by piece, as the level rises.</summary>
    public List<MusicianBackStorySection> Story => _row.BackStoryLibraryId_Ref?.BackStorySectionList ?? [];
    public string QualityName => _musicians.GetQuality(QualityType).Name;
    public int MaxLevel => _musicians.GetQuality(QualityType).MaxLevel;

    public bool IsUnlocked { get; private set; }
    public bool IsNew { get; private set; }
    public int Level { get; private set; }
    public int StarLevel { get; private set; }
    public int Rank { get; private set; }

    /// <summary>The highest level at this rank, and at the next.</summary>
    public int RankLimitLevel { get; private set; }
    public int NextRankLimitLevel { get; private set; }
    public bool IsMaxLevel => Level >= RankLimitLevel;
    public bool IsMaxRank => Rank >= _musicians.GetMaxRank(QualityType);

    /// <summary>Null when there is no further level or rank.</summary>
    public List<CostInfo>? NextLevelCosts { get; private set; }
    public List<CostInfo>? NextRankCosts { get; private set; }

    /// <summary>What the player can do for the musician next: a level or, at the end of a rank, the next rank.</summary>
    public List<CostInfo>? NextStepCosts => IsMaxLevel ? NextRankCosts : NextLevelCosts;

    public int Fame { get; private set; }
    public int FameGrowthNextRank { get; private set; }

    /// <summary>The fame at the highest level and rank.</summary>
    public int MaxFrame { get; }

    /// <summary>Cash per listener.</summary>
    public int ShowIncomeCurrent => _current.ShowIncomeTotal;
    public int ShowIncomeBase => _base.ShowIncomeTotal;
    public int ShowIncomeGrowthNextLevel => _growthNextLevel.ShowIncomeTotal;
    public int ShowIncomeGrowthNextRank => _growthNextRank.ShowIncomeTotal;
    public int ShowIncomeMax => _max.ShowIncomeTotal;

    public int MusicStudioBonusCurrent => _current.MusicStudioBonusTotal;
    public int MusicStudioBonusBase => _base.MusicStudioBonusTotal;
    public int MusicStudioGrowthNextLevel => _growthNextLevel.MusicStudioBonusTotal;
    public int MusicStudioGrowthNextRank => _growthNextRank.MusicStudioBonusTotal;
    public int MusicStudioBonusMax => _max.MusicStudioBonusTotal;

    /// <summary>Good mood per show.</summary>
    public int ProducedDVAmountCurrent => _current.ProducedDVAmountTotal;
    public int ProducedDVAmountBase => _base.ProducedDVAmountTotal;
    public int ProducedDVAmountGrowthNextLevel => _growthNextLevel.ProducedDVAmountTotal;
    public int ProducedDVAmountGrowthNextRank => _growthNextRank.ProducedDVAmountTotal;
    public int ProducedDVAmountMax => _max.ProducedDVAmountTotal;

    /// <summary>How likely a show gives goosebumps too, from 0 to 1.</summary>
    public float HigherQualityDVChanceCurrent => _current.HigherQualityDVChanceTotal;
    public float HigherQualityDVChanceBase => _base.HigherQualityDVChanceTotal;
    public float HigherQualityDVChanceGrowthNextLevel => _growthNextLevel.HigherQualityDVChanceTotal;
    public float HigherQualityDVChanceGrowthNextRank => _growthNextRank.HigherQualityDVChanceTotal;
    public float HigherQualityDVChanceMax => _max.HigherQualityDVChanceTotal;

    public int HigherQualityDVAmountCurrent => _current.HigherQualityDVAmountTotal;
    public int HigherQualityDVAmountBase => _base.HigherQualityDVAmountTotal;
    public int HigherQualityDVAmountGrowthNextLevel => _growthNextLevel.HigherQualityDVAmountTotal;
    public int HigherQualityDVAmountGrowthNextRank => _growthNextRank.HigherQualityDVAmountTotal;
    public int HigherQualityDVAmountMax => _max.HigherQualityDVAmountTotal;

    /// <summary>Follows the programmes of the open map.</summary>
    public MusicianAssignState AssignState { get; private set; }
    public int? AssignedStageId { get; private set; }

    /// <summary>Abroad until the concert is collected: the shows at home go on without.</summary>
    public bool IsOnTour => App.Instance.WorldTourManager.IsOnTour(Id);

    public void UpdateModel()
    {
        IsUnlocked = _musicians.IsMusicianUnlocked(Id);
        UpdateIsNew();
        UpdateSkin();
        UpdateLevel();
    }

    public void UpdateSkin() => Skin = Skins.Find(skin => skin.SkinId == _musicians.GetSkin(Id));

    public void UpdateIsNew() => IsNew = _musicians.GetMusicianIsNew(Id);

    public void UpdateLevel()
    {
        (Level, Rank) = (_musicians.GetMusicianLevel(Id), _musicians.GetRank(Id));
        StarLevel = _musicians.GetMusicianStarLevel(Level);
        (RankLimitLevel, NextRankLimitLevel) = _musicians.GetRankLimitLevel(QualityType, Rank);
        NextLevelCosts = _musicians.GetMusicianLevelUpCost(Id, Level);
        NextRankCosts = _musicians.GetMusicianRankUpCost(Id, Rank + 1);
        _current = AttributesAt(Level, Rank);
        Fame = FameAt(Level, Rank);

        _growthNextLevel = IsMaxLevel ? default : Growth(_musicians.GetAttributeIncFromLevel(QualityType, Level), _musicians.GetAttributeIncFromLevel(QualityType, Level + 1));
        _growthNextRank = IsMaxRank ? default : Growth(_musicians.GetAttributeIncFromRank(QualityType, Rank), _musicians.GetAttributeIncFromRank(QualityType, Rank + 1));
        FameGrowthNextRank = IsMaxRank ? 0 : _musicians.GetFameValueFromRank(QualityType, Rank + 1) - _musicians.GetFameValueFromRank(QualityType, Rank);
    }

    public void UpdateAssignState(MusicianAssignState assignState, int? assignedStageId = null) => (AssignState, AssignedStageId) = (assignState, assignedStageId);

    /// <summary>The last level brought a star.</summary>
    public bool CheckIsNewStar() => _musicians.GetMusicianStarLevel(Level - 1) < StarLevel;

    /// <summary>Chance and number in words; of those still to be found the most they can reach.</summary>
    public string DescribeGoosebumps()
    {
        var (chance, amount) = IsUnlocked ? (HigherQualityDVChanceCurrent, HigherQualityDVAmountCurrent) : (HigherQualityDVChanceMax, HigherQualityDVAmountMax);
        return DescribeGoosebumps($"<color=pine>{Percent(chance)}</color>", $"<color=pine>{amount}</color>");
    }

    /// <summary>The same with what the next step adds.</summary>
    public string DescribeGoosebumpsWithGrowth()
    {
        var (chance, amount) = IsMaxLevel
            ? (HigherQualityDVChanceGrowthNextRank, HigherQualityDVAmountGrowthNextRank)
            : (HigherQualityDVChanceGrowthNextLevel, HigherQualityDVAmountGrowthNextLevel);
        return DescribeGoosebumps(
            Percent(HigherQualityDVChanceCurrent) + (chance > 0 ? $" <color=pine>+{Percent(chance)}</color>" : ""),
            HigherQualityDVAmountCurrent + (amount > 0 ? $" <color=pine>+{amount}</color>" : ""));
    }

    private static string DescribeGoosebumps(string chance, string amount) =>
        UiUtility.GetText(MusicianSystemUIConfig.Instance.IDT_MusicianInfoPage_ExtraDVProduce_Value, chance, amount);

    private static string Percent(float share) => FormatUtility.FormatPercent(100 * share);

    private MusicianAttributeIncrease AttributesAt(int level, int rank) =>
        _base + (_musicians.GetAttributeIncFromLevel(QualityType, level) ?? default) + (_musicians.GetAttributeIncFromRank(QualityType, rank) ?? default);

    private int FameAt(int level, int rank) => _musicians.GetFameValueFromLevel(QualityType, level) + _musicians.GetFameValueFromRank(QualityType, rank);

    private static MusicianAttributeIncrease Growth(MusicianAttributeIncrease? now, MusicianAttributeIncrease? next) => now is { } a && next is { } b ? b - a : default;
}

namespace Festival.Game.DataTables;

/// <summary>What a finished goal grants. Each feature pays the kinds that suit it; the content check knows them.</summary>
public abstract class RewardInfo : TableBean
{
    /// <summary>As everything is paid.</summary>
    public CommonRewardData ToCommon() => this switch
    {
        RewardInfo_Cash reward => Common(CommonRewardType.CashFixed, reward.Value),
        RewardInfo_CashRealMinutes reward => Common(CommonRewardType.Cash, (int)MathF.Round(reward.RealMinutes)),
        RewardInfo_Gold reward => Common(CommonRewardType.Gold, reward.Value),
        RewardInfo_Diamond reward => Common(CommonRewardType.Diamond, reward.Value),
        RewardInfo_Album reward => Common(CommonRewardType.Album, reward.Value),
        RewardInfo_GachaKeyB reward => Common(CommonRewardType.GachaKeyB, reward.Value),
        RewardInfo_GachaKeyA reward => Common(CommonRewardType.GachaKeyA, reward.Value),
        RewardInfo_GachaKeyS reward => Common(CommonRewardType.GachaKeyS, reward.Value),
        RewardInfo_Musician reward => Common(CommonRewardType.Musician, reward.MusicianId),
        RewardInfo_ShowTicket reward => Common(CommonRewardType.ShowTicket, reward.Value),
        RewardInfo_Tape reward => Common(CommonRewardType.Tape, reward.Value),
        RewardInfo_Like reward => Common(CommonRewardType.Like, reward.Value),
        RewardInfo_AdTicket reward => Common(CommonRewardType.AdTicket, reward.Value),
        RewardInfo_MusicianFragmentC reward => Common(CommonRewardType.MusicianFragmentC, reward.Value),
        RewardInfo_MusicianFragmentB reward => Common(CommonRewardType.MusicianFragmentB, reward.Value),
        RewardInfo_MusicianFragmentA reward => Common(CommonRewardType.MusicianFragmentA, reward.Value),
        RewardInfo_MusicianFragmentS reward => Common(CommonRewardType.MusicianFragmentS, reward.Value),
        RewardInfo_Starlight reward => Common(CommonRewardType.Starlight, reward.Value),
        RewardInfo_HighStarlight reward => Common(CommonRewardType.HighStarlight, reward.Value),
        _ => throw new NotSupportedException($"{GetType().Name} cannot be paid."),
    };

    private static CommonRewardData Common(CommonRewardType type, int value) => new() { RewardType = type, Value = value };
}

/// <summary>An amount of festival cash as it stands.</summary>
public sealed class RewardInfo_Cash : RewardInfo { public int Value; }

/// <summary>So many minutes of the festival's income, in cash.</summary>
public sealed class RewardInfo_CashRealMinutes : RewardInfo { public float RealMinutes; }

public sealed class RewardInfo_Gold : RewardInfo { public int Value; }

public sealed class RewardInfo_Diamond : RewardInfo { public int Value; }

public sealed class RewardInfo_Album : RewardInfo { public int Value; }

public sealed class RewardInfo_GachaKeyB : RewardInfo { public int Value; }

public sealed class RewardInfo_GachaKeyA : RewardInfo { public int Value; }

public sealed class RewardInfo_GachaKeyS : RewardInfo { public int Value; }

public sealed class RewardInfo_Musician : RewardInfo
{
    public int MusicianId;
    public MusicianInfoData? MusicianId_Ref;
}

public sealed class RewardInfo_ShowTicket : RewardInfo { public int Value; }

public sealed class RewardInfo_Tape : RewardInfo { public int Value; }

public sealed class RewardInfo_Like : RewardInfo { public int Value; }

public sealed class RewardInfo_AdTicket : RewardInfo { public int Value; }

/// <summary>Can be shown, but no feature pays it.</summary>
public sealed class RewardInfo_MusicianFragmentC : RewardInfo { public int Value; }

public sealed class RewardInfo_MusicianFragmentB : RewardInfo { public int Value; }

public sealed class RewardInfo_MusicianFragmentA : RewardInfo { public int Value; }

public sealed class RewardInfo_MusicianFragmentS : RewardInfo { public int Value; }

public sealed class RewardInfo_Starlight : RewardInfo { public int Value; }

public sealed class RewardInfo_HighStarlight : RewardInfo { public int Value; }

namespace Festival.Game.DataTables;

/// <summary>What a finished goal grants. Each feature pays the kinds that suit it; the content check knows them.</summary>
public abstract class RewardInfo : TableBean;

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

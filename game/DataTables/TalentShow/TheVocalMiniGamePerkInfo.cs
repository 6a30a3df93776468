namespace Festival.Game.DataTables;

/// <summary>A little help before a talent show begins.</summary>
public sealed class TheVocalMiniGamePerkInfo : TableBean
{
    public int Id;
    /// <summary>0: bought with diamonds; 1: earned by an advert.</summary>
    public int PerkCostType;
    public int DiamondCost;
    [TextId] public string NameIdt = "";
    public TheVocalMiniGamePerkEffect PerkEffect = null!;
    [Address] public string PerkLogoPath = "";
}

public abstract class TheVocalMiniGamePerkEffect : TableBean;

public sealed class TheVocalMiniGamePerkEffect_CurrencyReward : TheVocalMiniGamePerkEffect { public RewardInfo Reward = null!; }

/// <summary>Adds a fraction to the fame that the run starts with.</summary>
public sealed class TheVocalMiniGamePerkEffect_FameIncrease : TheVocalMiniGamePerkEffect { public float IncreasePercent; }

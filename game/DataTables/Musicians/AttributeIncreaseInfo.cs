namespace Festival.Game.DataTables;

/// <summary>What a musician has gained in one attribute, over the base value. Of several entries of one kind the last counts.</summary>
public abstract class AttributeIncreaseInfo : TableBean;

/// <summary>Cash per listener.</summary>
public sealed class AttributeIncrease_ShowIncome : AttributeIncreaseInfo { public int Value; }
public sealed class AttributeIncrease_MusicStudioBonus : AttributeIncreaseInfo { public int Value; }
public sealed class AttributeIncrease_ProducedDVAmount : AttributeIncreaseInfo { public int Value; }
/// <summary>From 0 to 1.</summary>
public sealed class AttributeIncrease_HigherQualityDVChance : AttributeIncreaseInfo { public float Value; }
public sealed class AttributeIncrease_HigherQualityDVAmount : AttributeIncreaseInfo { public int Value; }

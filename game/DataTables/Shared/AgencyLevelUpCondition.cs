namespace Festival.Game.DataTables;

/// <summary>What the tour agency must have done to rise.</summary>
public abstract class AgencyLevelUpCondition : TableBean;

public sealed class AgencyLevelUpCondition_TourNum : AgencyLevelUpCondition { public int Value; }

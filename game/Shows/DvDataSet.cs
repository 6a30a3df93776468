namespace Festival.Game.Shows;

/// <summary>Good mood and goosebumps.</summary>
public readonly record struct DvDataSet(int NormalDv, int AdvancedDv);

namespace Festival.Game.DataTables;

/// <summary>Something that the player pays with.</summary>
public abstract class CostInfo : TableBean;

public sealed class CostInfo_Cash : CostInfo { public int Value; }

public sealed class CostInfo_Gold : CostInfo { public int Value; }

public sealed class CostInfo_Diamond : CostInfo { public int Value; }

public sealed class CostInfo_Album : CostInfo { public int Value; }

public sealed class CostInfo_Like : CostInfo { public int Value; }

public sealed class CostInfo_NormalDv : CostInfo { public int Count; }

public sealed class CostInfo_AdvancedDv : CostInfo { public int Count; }

/// <summary>Fragments of C musicians; 1 to 3 are those of B, A and S.</summary>
public sealed class CostInfo_MusicianFragmentQuality0 : CostInfo { public int Count; }

public sealed class CostInfo_MusicianFragmentQuality1 : CostInfo { public int Count; }

public sealed class CostInfo_MusicianFragmentQuality2 : CostInfo { public int Count; }

public sealed class CostInfo_MusicianFragmentQuality3 : CostInfo { public int Count; }

public sealed class CostInfo_Starlight : CostInfo { public int Value; }

public sealed class CostInfo_HighStarlight : CostInfo { public int Value; }

namespace Festival.Game.DataTables;

/// <summary>What a level of an area or facility gives. Of several entries of one kind the first counts.</summary>
public abstract class BuffInfo : TableBean;

/// <summary>Paid by each visitor who is served.</summary>
public sealed class BuffInfo_Cash : BuffInfo { public int Value; }
/// <summary>Added to the tips of the whole map.</summary>
public sealed class BuffInfo_Tip : BuffInfo { public int Value; }
/// <summary>Seconds less that a visitor is busy here.</summary>
public sealed class BuffInfo_Time : BuffInfo { public float Value; }
/// <summary>Visitors more with each arrival.</summary>
public sealed class BuffInfo_Customer : BuffInfo { public int Value; }
/// <summary>Power made for the map.</summary>
public sealed class BuffInfo_Power : BuffInfo { public int Value; }
/// <summary>Visitors served at once.</summary>
public sealed class BuffInfo_MaxCrowdCount : BuffInfo { public int Value; }
/// <summary>Seconds that a visitor is busy here.</summary>
public sealed class BuffInfo_InteractionTime : BuffInfo { public float Value; }
/// <summary>Standing places added to the map.</summary>
public sealed class BuffInfo_MaxStandCount : BuffInfo { public int Value; }
public sealed class BuffInfo_LikesGenPerSec : BuffInfo { public float Value; }
public sealed class BuffInfo_LikesStorageCount : BuffInfo { public int Value; }

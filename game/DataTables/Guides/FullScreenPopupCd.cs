namespace Festival.Game.DataTables;

/// <summary>How often a pop-up may come.</summary>
public abstract class FullScreenPopupCd : TableBean;

public sealed class FullScreenPopupCd_DailyPopupCount : FullScreenPopupCd { public int Value; }
/// <summary>Seconds since the last time.</summary>
public sealed class FullScreenPopupCd_Time : FullScreenPopupCd { public float Value; }

namespace Festival.Game.DataTables;

/// <summary>What a costume makes better.</summary>
public enum MusicianSkinBuffType
{
    PerformanceFeeBuff,
    MusicStudioBuff,
    DVProduceBuff,
    HQDVChangeBuff,
    HQDVAmountBuff,
}

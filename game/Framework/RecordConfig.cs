namespace Festival.Game.Framework;

public sealed class RecordConfig : GameConfig<RecordConfig>
{
    /// <summary>How often a save that another program holds is tried again, once a second.</summary>
    public int LoadFileBusyRetryCount = 10;
    /// <summary>Seconds until a save that could not be written is tried again.</summary>
    public float WriteRetryInterval = 5;
    public bool IsShowDebugLog = false;
    /// <summary>Seconds of play between two backups.</summary>
    public float BackupInterval = 300;
    public int MaxBackupCount = 100;
}

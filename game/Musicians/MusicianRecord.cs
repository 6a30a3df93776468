namespace Festival.Game.Musicians;

public enum MusicianSystemVersion { NoVersion, Init, AfterAppVersion_0_6_0, AfterAppVersion_0_9_0 }

public sealed class MusicianRecord
{
    [RowKey, KeyOf<MusicianInfoData>] public int Id;
    public int Level;
    public int Rank;
    public bool IsNew;
    public List<int> Skins = [];
    public int Skin;
    public List<MusicianSimShowRecord> SimShowRecords = [];
}

public struct MusicianSimShowRecord
{
    [RowKey, KeyOf<LevelDataInfo>] public int SimLevelId;
    public int ShowTimesInDay;
}

/// <summary>Fragments of one musician, which only early saves hold: they are counted by quality.</summary>
public struct MusicianFragmentRecord
{
    [RowKey, KeyOf<MusicianInfoData>] public int MusicianId;
    public int Amount;
}

namespace Festival.Game.Musicians;

/// <summary>What the player has made of one musician.</summary>
public sealed class MusicianArchive(int id, int level, int rank, bool isNew)
{
    public int Id { get; } = id;
    public int Level { get; set; } = level;

    /// <summary>From 0 on.</summary>
    public int Rank { get; set; } = rank;

    /// <summary>Nobody has looked at the musician yet.</summary>
    public bool IsNew { get; set; } = isNew;

    /// <summary>Clothes that were bought, and what is worn of them; 0: the musician's own.</summary>
    public List<int> Skins { get; private init; } = [];
    public int Skin { get; set; }

    /// <summary>Shows of the day, by map.</summary>
    public Dictionary<int, int> SimShowRecordDict { get; private init; } = [];

    public static MusicianArchive From(MusicianRecord record) => new(record.Id, record.Level, record.Rank, record.IsNew)
    {
        Skins = [.. record.Skins],
        Skin = record.Skin,
        SimShowRecordDict = record.SimShowRecords.ToDictionary(shows => shows.SimLevelId, shows => shows.ShowTimesInDay),
    };

    public MusicianRecord ToRecord() => new()
    {
        Id = Id,
        Level = Level,
        Rank = Rank,
        IsNew = IsNew,
        Skins = [.. Skins],
        Skin = Skin,
        SimShowRecords = [.. SimShowRecordDict.Select(shows => new MusicianSimShowRecord { SimLevelId = shows.Key, ShowTimesInDay = shows.Value })],
    };
}

namespace Festival.Game.Progression;

public sealed partial class QuestManager
{
    public void Load(GameRecord record)
    {
        _records.Clear();
        if (record.QuestSystemVersion == QuestSystemVersion.NoVersion)
            return;
        foreach (var map in record.GameLevelQuestRecords)
            _records[map.GameLevelId] = map;
    }

    public void Save(GameRecord record)
    {
        record.QuestSystemVersion = QuestSystemVersion.Init;
        record.GameLevelQuestRecords = [.. _records.Values.Select(static map => map.Copy())];
    }
}

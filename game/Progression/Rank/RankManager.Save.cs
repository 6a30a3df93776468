namespace Festival.Game.Progression;

public sealed partial class RankManager
{
    public void Load(GameRecord record)
    {
        bool isThere = record.RankSystemVersion != RankSystemVersion.NoVersion;
        IsBaseFunctionValid = isThere && record.HasRankSystemUnlock;
        _runningRank = isThere ? record.RankRecord : new();
        _rankRewardPhase.Clear();
        _openBoxes.Clear();
        if (!isThere)
            return;
        _rankRewardPhase.UnionWith(record.RankRewardPhase);
        foreach (var box in record.PlayerRankOpenBoxRecord)
            _openBoxes[box.BoxType] = box.BoxOpenNum;
    }

    public void Save(GameRecord record)
    {
        record.RankSystemVersion = RankSystemVersion.Init;
        record.HasRankSystemUnlock = IsBaseFunctionValid;
        record.RankRewardPhase = [.. _rankRewardPhase];
        record.PlayerRankOpenBoxRecord = [.. _openBoxes.Select(static box => new PlayerRankOpenBoxRecord { BoxType = box.Key, BoxOpenNum = box.Value })];
        record.RankRecord = _runningRank.Copy();
    }
}

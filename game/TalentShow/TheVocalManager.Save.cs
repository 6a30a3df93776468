namespace Festival.Game.TalentShow;

public sealed partial class TheVocalManager
{
    public void Load(GameRecord record)
    {
        bool isThere = record.TheVocalVersion != TheVocalSystemVersion.NoVersion;
        var saved = isThere ? record : new();
        IsBaseFunctionValid = saved.HasTheVocalSystemUnlock;
        _tasks = saved.runningTheVocalTask;
        _shop = saved.runningTheVocalShop;
        _rank = saved.runningTheVocalRank;
        _season = saved.TheVocalRunningThemeRecords.FirstOrDefault();
        (_isShowTicketRefreshStart, _showTicketRefreshStartTime, DailyFreshCount) = (saved.IsShowTicketRefreshStart, saved.ShowTicketRefreshStartTime, saved.FreeAdsTimes);
    }

    public void GiveBack(GameRecord record, LostTime lost)
    {
        if (lost.Before.TheVocalRunningThemeRecords is not [var season] || !lost.IsOn(season.ThemeStartTimestamp, Tables.TbTheVocalTheme.Get(season.ThemeId).Duration * TimeSpan.SecondsPerMinute))
            return;
        // Who has played on meanwhile, in the same season, keeps that.
        if (record.TheVocalRunningThemeRecords is [var current] && current.ThemeStartTimestamp == season.ThemeStartTimestamp)
            season = current;
        else
            record.runningTheVocalRank = lost.Before.runningTheVocalRank;
        season.ThemeStartTimestamp = lost.Move(season.ThemeStartTimestamp);
        record.TheVocalRunningThemeRecords = [season];
    }

    public void Save(GameRecord record)
    {
        record.TheVocalVersion = TheVocalSystemVersion.Init;
        record.HasTheVocalSystemUnlock = IsBaseFunctionValid;
        record.runningTheVocalTask = _tasks.Copy();
        record.runningTheVocalShop = new()
        {
            GroupId = _shop.GroupId,
            ShopGroupStartTimestamp = _shop.ShopGroupStartTimestamp,
            PurchasedShopItemRecords = [.. _shop.PurchasedShopItemRecords],
        };
        record.runningTheVocalRank = _rank.Copy();
        record.TheVocalRunningThemeRecords = _season == null ? [] : [_season.Copy()];
        SaveUnfinishedPlay(record);
        (record.IsShowTicketRefreshStart, record.ShowTicketRefreshStartTime, record.FreeAdsTimes) = (_isShowTicketRefreshStart, _showTicketRefreshStartTime, DailyFreshCount);
    }
}

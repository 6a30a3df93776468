namespace Festival.Game;

public sealed partial class AccountManager
{
    public void SetDefaultData()
    {
        var start = AccountConfig.Instance;
        Array.Clear(_balances);
        this[CurrencyType.Diamond] = start.InitialDiamonds;
        this[CurrencyType.Gold] = start.InitialGolds;
        this[CurrencyType.Album] = start.InitialAlbum;
        this[CurrencyType.Like] = start.InitialLike;
        this[CurrencyType.GachaKeyB] = start.InitialKeyB;
        IsNewData = true;
    }

    public void Load(GameRecord record)
    {
        if (record.accountCurrencyVersion == AccountCurrencyVersion.Init)
            SetDefaultData();
        else
            LoadBalances(record);
        _lastSyncTime = record.lastSyncTime;
        _firstLoginTime = record.firstLoginTime;
        _payInfo = record.payInfoRecord;
        _isNoAds = record.isNoAds;
        _shopAssistants.Clear();
        foreach (var assistant in record.shopAssistants)
            _shopAssistants[assistant.id] = assistant;
        SyncWeeklyPackInfo(record.weeklyPackInfoRecord);
    }

    public void GiveBack(GameRecord record, LostTime lost)
    {
        var pack = lost.Before.weeklyPackInfoRecord;
        bool hasNewOne = record.weeklyPackInfoRecord is { isBuy: true } current && current.startTime > pack.startTime;
        if (!pack.isBuy || hasNewOne || !lost.IsOn(pack.startTime, StoreConfig.Instance.WeeklyPackBuffDuration))
            return;
        // Of its presents, what has been taken meanwhile stays taken.
        if (record.weeklyPackInfoRecord.isBuy)
            pack.weeklyPackStateInfos = record.weeklyPackInfoRecord.weeklyPackStateInfos;
        pack.startTime = lost.Move(pack.startTime);
        record.weeklyPackInfoRecord = pack;
    }

    public void Save(GameRecord record)
    {
        record.accountCurrencyVersion = AccountCurrencyVersion.AfterAppVersion_0_5_0;
        foreach (var currency in Currency.All)
            if (currency.Saved is { } balance)
                balance(record) = this[currency.Type];
        record.lastSyncTime = _lastSyncTime;
        record.firstLoginTime = _firstLoginTime;
        record.payInfoRecord = _payInfo;
        record.isNoAds = _isNoAds;
        record.shopAssistants = [.. _shopAssistants.Values];
        if (_weeklyPackDays.Count > 0)
            record.weeklyPackInfoRecord = new() { startTime = _weeklyPackStartTime, isBuy = _isBuyWeeklyPack, weeklyPackStateInfos = [.. _weeklyPackDays.Values] };
    }

    private void LoadBalances(GameRecord record)
    {
        IsNewData = false;
        foreach (var currency in Currency.All)
            if (currency.Saved is { } balance)
                this[currency.Type] = balance(record);
    }
}

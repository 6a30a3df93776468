namespace Festival.Game.Sim;

public sealed partial class SimManager
{
    /// <summary>What fits on a line of the rank list.</summary>
    public const int LongestPlayerName = 16;

    private string _playerName = "";
    private int _nameChangeCount;

    public string GetPlayerName()
    {
        if (_playerName == "")
            SetPlayerName(GenerateRandomName());
        return _playerName;
    }

    public string GenerateRandomName() => $"Player{GameUtility.RandomInt(1000, 9999)}";

    /// <summary>Takes the diamonds once no free change is left. An empty name changes nothing.</summary>
    public void ChangePlayerName(string NewPlayerName, bool isCountNum)
    {
        string name = NewPlayerName.Trim();
        if (name == "")
            return;
        using var save = new RecordTransaction(ETransactionName.PlayerNameChange);
        if (!IsCanFreeChangeName())
            App.Instance.AccountManager.CostDiamond(SimConfig.Instance.changeNameCostNum);
        if (isCountNum)
            _nameChangeCount++;
        // By whole characters: half of one could not be saved.
        SetPlayerName(string.Concat(name.EnumerateRunes().Take(LongestPlayerName)).TrimEnd());
    }

    public bool IsCanFreeChangeName() => _nameChangeCount < SimConfig.Instance.freeChangeNameNum;
    public bool IsChangeCostEnough() => App.Instance.AccountManager.IsDiamondEnough(SimConfig.Instance.changeNameCostNum);

    private void SetPlayerName(string name)
    {
        using var save = new RecordTransaction(ETransactionName.PlayerNameChange);
        _playerName = name;
        MessageSystem.Send(new PlayerNameChangeEvent());
    }
}

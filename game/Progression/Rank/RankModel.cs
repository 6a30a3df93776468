namespace Festival.Game.Progression;

/// <summary>A line of the Hum Chart.</summary>
/// <param name="rival">Null for the player.</param>
public sealed class RankModel(PlayerRankRecord? rival) : IComparable<RankModel>
{
    private static RankManager Ranks => App.Instance.RankManager;

    public bool IsPlayer => rival == null;
    public string GetPlayerName() => rival == null ? SimManager.Instance.GetPlayerName() : UiUtility.GetText(rival.PlayerName);

    /// <summary>As it is shown: a rival's new score comes to light at its own moment.</summary>
    public int GetScore() => rival == null ? Ranks.PlayerRankScore : AppTimeUtil.GetNowSecond() >= rival.ScoreChangeTime ? rival.ShowScore : rival.LastShowScore;

    /// <summary>The highest score first. Among equals the player leads, and rivals keep their places.</summary>
    public int CompareTo(RankModel? other)
    {
        int order = other!.GetScore().CompareTo(GetScore());
        if (order == 0)
            order = other.IsPlayer.CompareTo(IsPlayer);
        return order != 0 || rival == null ? order : string.CompareOrdinal(rival.PlayerName, other.NameId);
    }

    private string NameId => rival?.PlayerName ?? "";
}

namespace Festival.Game.Progression;

/// <summary>A line of a chart.</summary>
/// <param name="chart">Knows the player's own score.</param>
/// <param name="rival">Null for the player.</param>
public sealed class RankModel(RankRecord chart, PlayerRankRecord? rival) : IComparable<RankModel>
{
    public bool IsPlayer => rival == null;
    public string GetPlayerName() => rival == null ? SimManager.Instance.GetPlayerName() : UiUtility.GetText(rival.PlayerName);

    /// <summary>As it is shown: a rival's new score comes to light at its own moment.</summary>
    public long GetScore() => rival == null ? chart.PlayerRankScore : AppTimeUtil.GetNowSecond() >= rival.ScoreChangeTime ? rival.ShowScore : rival.LastShowScore;

    /// <summary>The highest score first. Among equals the player leads, and rivals go by their names.</summary>
    public int CompareTo(RankModel? other) =>
        (other!.GetScore(), other.IsPlayer).CompareTo((GetScore(), IsPlayer)) is var order and not 0 ? order : string.CompareOrdinal(NameId, other.NameId);

    private string NameId => rival?.PlayerName ?? "";
}

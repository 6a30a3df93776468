namespace Festival.Game.TalentShow;

/// <summary>A line of the season's chart.</summary>
/// <param name="board">Knows the player's own score.</param>
/// <param name="rival">Null for the player.</param>
public sealed class TheVocalRankModel(TheVocalRankRecord board, TheVocalPlayerRankRecord? rival) : IComparable<TheVocalRankModel>
{
    public bool IsPlayer => rival == null;
    public string GetPlayerName() => rival == null ? SimManager.Instance.GetPlayerName() : UiUtility.GetText(rival.PlayerName);

    /// <summary>As it is shown: a rival's new score comes to light at its own moment.</summary>
    public long GetScore() => rival == null ? board.PlayerRankScore : AppTimeUtil.GetNowSecond() >= rival.ScoreChangeTime ? rival.ShowScore : rival.LastShowScore;

    /// <summary>The highest score first. Among equals the player leads, and rivals go by their names.</summary>
    public int CompareTo(TheVocalRankModel? other) =>
        (other!.GetScore(), other.IsPlayer).CompareTo((GetScore(), IsPlayer)) is var order and not 0 ? order : string.CompareOrdinal(NameId, other.NameId);

    private string NameId => rival?.PlayerName ?? "";
}

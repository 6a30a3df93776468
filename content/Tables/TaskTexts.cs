namespace Festival.Content;

/// <summary>The tasks of all features share their texts, one for each purpose.</summary>
internal static class TaskTexts
{
    public static string For(string purpose, IReadOnlyList<int> numbers, bool isChallenge) => purpose switch
    {
        "LoginGame" when isChallenge => "Task_LoginDays",
        "GainMusician" => $"Task_GainMusician_{"-BAS"[numbers[0]]}",
        _ => $"Task_{purpose}",
    };
}

namespace Festival.Content;

/// <summary>The tasks of all features share their texts, one for each purpose.</summary>
internal static class TaskTexts
{
    public static string For(string purpose, IReadOnlyList<int> numbers, bool isChallenge) => purpose switch
    {
        // What runs on counts the shows, not who listens.
        "CustomerNumberInStageReach" when isChallenge => "Task_Shows",
        "GainMusician" => $"Task_GainMusician_{"-BAS"[numbers[0]]}",
        _ => $"Task_{purpose}",
    };
}

namespace Festival.Content;

/// <summary>What quests and odd jobs say. Those of one kind take turns with their lines, so that no joke comes twice in a row.</summary>
internal sealed class QuestTexts
{
    private readonly Dictionary<string, int> _asked = [];

    /// <summary>How many lines a kind has: Quest_DeliverOrder, Quest_DeliverOrder_2 and so on.</summary>
    private static int CountOf(string purpose) => purpose switch
    {
        "UpgradeAreaLevel" => 5,
        "DeliverOrder" => 4,
        "UpgradeSpecificFacility" => 2,
        _ => 3,
    };

    public string Next(string purpose)
    {
        int asked = _asked[purpose] = _asked.GetValueOrDefault(purpose) + 1, line = (asked - 1) % CountOf(purpose) + 1;
        return line == 1 ? $"Quest_{purpose}" : $"Quest_{purpose}_{line}";
    }
}

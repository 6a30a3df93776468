using System.Text.Json.Nodes;

namespace Festival.Tests.Framework;

/// <summary>Saves with one odd value each: of another kind, unknown, below 0, missing, or a row written twice.</summary>
internal static class OddSaves
{
    private static readonly string[] OddNumbers = ["-7", "987654321", "\"words\""], OddOthers = ["null", "7"];

    /// <param name="Place">The path of the odd value: "devZoneRecords[0].state".</param>
    public readonly record struct OddSave(string Place, string Odd, string Text);

    public static IEnumerable<OddSave> Of(GameRecord sound)
    {
        var save = JsonNode.Parse(RecordJson.Write(sound))!;
        foreach (var value in Below(save).ToList())
        {
            string place = value.GetPath()["$.".Length..];
            // A later version is no oddity.
            if (place == nameof(GameRecord.version))
                continue;
            var owner = value.Parent!;
            foreach (string odd in value.GetValueKind() == System.Text.Json.JsonValueKind.Number ? OddNumbers : OddOthers)
            {
                var changed = JsonNode.Parse(odd);
                Replace(owner, value, changed);
                yield return new(place, odd, save.ToJsonString());
                Replace(owner, changed, value);
            }
            if (owner is JsonArray list)
            {
                list.Add(value.DeepClone());
                yield return new(place, "twice", save.ToJsonString());
                list.RemoveAt(list.Count - 1);
            }
        }
    }

    private static void Replace(JsonNode owner, JsonNode? old, JsonNode? value)
    {
        if (owner is JsonArray list)
            list[list.IndexOf(old)] = value;
        else
            ((JsonObject)owner)[((JsonObject)owner).First(field => field.Value == old).Key] = value;
    }

    private static IEnumerable<JsonNode> Below(JsonNode node)
    {
        var parts = node switch
        {
            JsonObject record => record.Select(field => field.Value!),
            JsonArray list => list.Select(row => row!),
            _ => [],
        };
        return parts.SelectMany(part => Below(part).Prepend(part));
    }
}

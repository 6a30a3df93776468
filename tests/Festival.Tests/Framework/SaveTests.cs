using System.Text;
using System.Text.Json.Nodes;

namespace Festival.Tests.Framework;

/// <summary>What holds for every field of the save, of whatever feature. The fields say themselves what they hold and which of them change by themselves.</summary>
public sealed class SaveTests : IDisposable
{
    /// <summary>So many odd saves are played. All of them are read.</summary>
    private const int Starts = 30;

    private static readonly Type[] Owners = [.. typeof(App).Assembly.GetTypes()
        .Where(type => type.IsAssignableTo(typeof(IRecorderHandler)) && !type.IsAbstract && !type.IsAssignableTo(typeof(Component)))];

    private readonly string _folder = Directory.CreateTempSubdirectory("festival-test-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Every_owner_writes_what_it_has_read()
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        GameRecord first = new(), saved = FullRecord.Make();
        Assert.Equal("", Differences(saved, Pass(saved)));
        // An older save may follow one that failed: nothing of that may stay.
        Assert.Equal("", Differences(Pass(first), Pass(saved, first)));
    }

    /// <summary>Players have such saves: the names, numbers and ids in them stay what they are.</summary>
    [Fact]
    public void Nothing_in_an_older_save_is_lost()
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        using var file = typeof(SaveTests).Assembly.GetManifestResourceStream("OldSave.json")!;
        var saved = JsonNode.Parse(file)!;
        var record = RecordJson.Read(Encoding.UTF8.GetBytes(saved.ToJsonString()));
        new RecordCheck(TableManager.Tables).Mend(record);
        Assert.Empty(FindLost(saved, JsonNode.Parse(RecordJson.Write(record))));
    }

    [Fact]
    public void An_evening_leaves_in_the_save_what_it_does_not_use()
    {
        var saved = MakeSave();
        Write(_folder, Encoding.UTF8.GetString(RecordJson.Write(saved)));
        Assert.Equal("", Differences(saved, Play(_folder, 20), isPlayed: true));
    }

    [Fact]
    public void One_odd_value_costs_nothing_else()
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        var sound = FullRecord.Make();
        var check = new RecordCheck(TableManager.Tables);
        foreach (var (place, odd, text) in OddSaves.Of(sound))
        {
            var record = RecordJson.Read(Encoding.UTF8.GetBytes(text), _ => { });
            check.Mend(record);
            // An odd row is lost with all that is in it.
            string row = place[..(place.LastIndexOf('[') is var list and > 0 ? list : place.Length)];
            Assert.All(RecordDifferences.Between(sound, record), difference => Assert.True(difference.StartsWith(row, StringComparison.Ordinal), $"{place} = {odd}: {difference}"));
            Assert.Equal($"{place} = {odd}: ", $"{place} = {odd}: {Record.Exception(() => Pass(record))}");
        }
    }

    [Fact]
    public void Saves_with_an_odd_value_start()
    {
        Write(_folder, Encoding.UTF8.GetString(RecordJson.Write(MakeSave())));
        var odd = OddSaves.Of(Play(_folder, 5)).ToList();
        Parallel.For(0, Starts, i =>
        {
            string folder = Path.Combine(_folder, $"{i}");
            Write(folder, odd[i * odd.Count / Starts].Text);
            Play(folder, 1);
            Assert.Empty(Directory.GetFiles(Path.Combine(folder, "Save", "ErrorSave")));
        });
    }

    private static IEnumerable<string> FindLost(JsonNode before, JsonNode? after) => before switch
    {
        JsonObject fields => fields.SelectMany(field => FindLost(field.Value!, after?[field.Key])),
        JsonArray rows => rows.SelectMany((row, i) => FindLost(row!, after?.AsArray().ElementAtOrDefault(i))),
        _ => JsonNode.DeepEquals(before, after) ? [] : [before.GetPath()],
    };

    private static GameRecord MakeSave()
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        return FullRecord.Make();
    }

    private static void Write(string folder, string save)
    {
        Directory.CreateDirectory(Path.Combine(folder, "Save"));
        File.WriteAllText(Path.Combine(folder, "Save", "SaveData.sav"), save);
    }

    private static GameRecord Play(string folder, double seconds)
    {
        using var game = GameHost.Start(new() { SaveFolder = folder, Utc = new(2026, 6, 1, 8, 1, 0) });
        game.Run(seconds);
        new RecordTransaction(ETransactionName.Debug).Dispose();
        return RecordManager.CurrentRecord!;
    }

    /// <summary>What new owners write after they have read these records, one after the other.</summary>
    private static GameRecord Pass(params GameRecord[] records)
    {
        // The head of the record belongs to nobody.
        var copy = new GameRecord { recordId = records[^1].recordId, version = records[^1].version, dateTime = records[^1].dateTime, transactionName = records[^1].transactionName };
        foreach (var type in Owners)
        {
            var owner = (IRecorderHandler)Activator.CreateInstance(type)!;
            foreach (var record in records)
                owner.Load(record);
            owner.Save(copy);
        }
        return copy;
    }

    private static string Differences(GameRecord before, GameRecord after, bool isPlayed = false) => string.Join('\n', RecordDifferences.Between(before, after, isPlayed));
}

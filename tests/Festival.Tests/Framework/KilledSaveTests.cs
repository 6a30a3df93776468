using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Festival.Tests.Framework;

public sealed class KilledSaveTests
{
    private const string FolderVariable = "FESTIVAL_SAVE_UNTIL_KILLED";
    private const int Kills = 3;

    private sealed class Owner : IRecorderHandler
    {
        // Large enough for a write to take its time.
        private readonly List<int> _gifts = [.. Enumerable.Range(0, 20_000)];

        public void Load(GameRecord record) { }
        public void Save(GameRecord record) => record.rewardGift = _gifts;
    }

    [Fact]
    public void A_kill_at_any_moment_loses_nothing_that_was_saved()
    {
        string folder = Directory.CreateTempSubdirectory("festival-test-").FullName;
        int saved = 0;
        for (int kill = 1; kill <= Kills; kill++)
        {
            int reported = SaveUntilKilled(folder, kill);
            using var game = new TestSession(dataFolder: folder);
            RecordManager.AddRecorderHandler(new Owner());
            Assert.True(RecordManager.Load().IsCompletedSuccessfully);
            Assert.InRange(RecordManager.CurrentRecord!.recordId, Math.Max(reported, saved + 1), int.MaxValue);
            Assert.Equal(20_000, RecordManager.CurrentRecord.rewardGift.Count);
            saved = RecordManager.CurrentRecord.recordId;
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <returns>The last record that the killed game knew to be safe.</returns>
    private static int SaveUntilKilled(string folder, int milliseconds)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(KilledSaveTests).Assembly.Location]) { RedirectStandardOutput = true };
        start.Environment[FolderVariable] = folder;
        using var game = Process.Start(start)!;
        int reported = 0;
        for (int i = 0; i < 2; i++)
            reported = int.Parse(game.StandardOutput.ReadLine()!);
        Thread.Sleep(milliseconds);
        game.Kill();
        game.WaitForExit();
        while (game.StandardOutput.ReadLine() is { } line && int.TryParse(line, out int id))
            reported = id;
        return reported;
    }

    // The killed game is this program once more, which then never comes to its tests.
    [ModuleInitializer]
    internal static void PlayUntilKilled()
    {
        if (Environment.GetEnvironmentVariable(FolderVariable) is not { } folder)
            return;
        using var game = new TestSession(dataFolder: folder);
        RecordManager.AddRecorderHandler(new Owner());
        RecordManager.Load().Wait();
        while (true)
        {
            new RecordTransaction(ETransactionName.Debug).Dispose();
            game.Session.Get<RecordFiles>().Flush();
            Console.WriteLine(RecordManager.CurrentRecord!.recordId);
        }
    }
}

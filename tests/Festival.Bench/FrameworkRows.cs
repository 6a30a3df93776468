/*
 * Times the message system and the reading and writing of a save.
 */
using Festival.Game.Framework;
using Festival.Testing;

namespace Festival.Bench;

/// <summary>
/// The listener only adds up numbers, so the first row is mostly the cost of sending. The save is
/// built and written once beforehand, which gives the last row its bytes without timing their
/// making.
/// </summary>
internal sealed class FrameworkRows : BenchRows
{
    private readonly record struct Bell(int Rings);

    protected override void Measure()
    {
        using var game = new TestSession();
        int heard = 0;
        MessageSystem.Register<Bell>(bell => heard += bell.Rings);
        Row("1,000 events to one listener", () =>
        {
            for (int i = 0; i < 1000; i++)
                MessageSystem.Send(new Bell(i));
        });

        var record = new GameRecord { facilityRecords = [.. Enumerable.Range(0, 2000).Select(id => new Festival.Game.Sim.FacilityRecord { facilityId = id, level = 5 })] };
        byte[] text = RecordJson.Write(record);
        Row("Write a save of 2,000 facilities (worker)", () => RecordJson.Write(record));
        Row("Read it", () => RecordJson.Read(text));
    }
}

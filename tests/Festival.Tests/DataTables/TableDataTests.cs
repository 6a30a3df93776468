namespace Festival.Tests.DataTables;

public sealed class TableDataTests
{
    private static readonly string Folder = Path.Combine(ContentFolder.Find(), "Data");

    [Theory]
    [InlineData(0, "00")]
    [InlineData(127, "7F")]
    [InlineData(128, "8080")]
    [InlineData(300, "812C")]
    [InlineData(16_383, "BFFF")]
    [InlineData(16_384, "C04000")]
    [InlineData(1_000_000, "CF4240")]
    [InlineData(2_097_152, "E0200000")]
    [InlineData(268_435_455, "EFFFFFFF")]
    [InlineData(268_435_456, "F010000000")]
    [InlineData(int.MaxValue, "F07FFFFFFF")]
    [InlineData(-1, "F0FFFFFFFF")]
    [InlineData(-2, "F0FFFFFFFE")]
    public void Integers_take_as_few_bytes_as_they_need(int value, string bytes)
    {
        var data = new TableDataWriter();
        data.WriteInt(value);
        Assert.Equal(bytes, Convert.ToHexString(data.ToArray()));
        Assert.Equal(value, new TableDataReader(Convert.FromHexString(bytes)).ReadInt());
    }

    [Theory]
    [InlineData("8005")]
    [InlineData("F700000005")]
    public void Longer_forms_of_an_integer_are_read_as_well(string bytes) => Assert.Equal(5, new TableDataReader(Convert.FromHexString(bytes)).ReadInt());

    [Fact]
    public void A_row_holds_lists_variants_and_optional_values_in_their_order()
    {
        var tables = Tables.Empty();
        tables.TbWorldTourAgencyLevel.Add(new() { Id = 1, LeveConditions = [new AgencyLevelUpCondition_TourNum { Value = 3 }] });
        tables.TbDevZone.Add(new() { Id = 7, SwitchGroup = 7 });
        Assert.Contains("01F06115C97803", Convert.ToHexString(tables.TbWorldTourAgencyLevel.ToBytes()));
        // Nothing needed, group 7, no place in it.
        Assert.Contains("00010700", Convert.ToHexString(tables.TbDevZone.ToBytes()));
    }

    [Fact]
    public void What_is_read_is_written_again_byte_for_byte()
    {
        foreach (var table in Tables.Load(Open).All)
            Assert.True(File.ReadAllBytes(Path.Combine(Folder, table.FileName)).SequenceEqual(table.ToBytes()), table.Name);
    }

    [Fact]
    public void References_lead_across_tables_and_a_missing_row_is_no_error()
    {
        var tables = Tables.Empty();
        tables.TbDevZone.Add(new() { Id = 1007 });
        tables.TbDevZone.Add(new() { Id = 1008 });
        tables.TbDevZoneUpgrade.Add(new() { Id = 1007, LevelData = [new() { UnlockConditions = [new UnlockCondition_DevZoneLevel { Id = 1008, Level = 2 }] }] });
        var loaded = Load(tables.All.ToDictionary(table => table.FileName, table => table.ToBytes()));

        var food = loaded.TbDevZone[1007];
        Assert.Same(food, food.Id_Ref!.Id_Ref);
        Assert.Same(loaded.TbDevZone[1008], ((UnlockCondition_DevZoneLevel)food.Id_Ref.LevelData[0].UnlockConditions[0]).Id_Ref);
        Assert.Null(loaded.TbDevZone[1008].Id_Ref);
    }

    [Theory]
    [InlineData("missing", "TbGuideData")]
    [InlineData("cut off", "TbGuideData")]
    [InlineData("empty", "TbRewardType")]
    [InlineData("unknown type id", "TbGuideData: No GuideTrigger has the type id 5.")]
    [InlineData("same key twice", "TbLevels: An item with the same key has already been added. Key: 4")]
    public void A_broken_file_ends_the_loading_and_is_named(string fault, string message)
    {
        var tables = Tables.Empty();
        tables.TbLevels.Add(new() { Id = 4 });
        tables.TbGuideData.Add(new() { Triggers = [new GuideTrigger_Login()] });
        var files = tables.All.ToDictionary(table => table.FileName, table => table.ToBytes());
        byte[] guides = files[tables.TbGuideData.FileName], levels = files[tables.TbLevels.FileName];
        var (file, bytes) = fault switch
        {
            "missing" => (tables.TbGuideData, null),
            "cut off" => (tables.TbGuideData, guides[..^3]),
            "empty" => (tables.TbRewardType, []),
            // One row: id 0, no name, no page, sort 0, one trigger of the kind 5.
            "unknown type id" => (tables.TbGuideData, [1, 0, 0, 0, 0, 1, 5, 0]),
            _ => ((Table)tables.TbLevels, (byte[]?)[2, .. levels[1..], .. levels[1..]]),
        };
        if (bytes == null)
            files.Remove(file.FileName);
        else
            files[file.FileName] = bytes;

        Assert.StartsWith(message, Assert.Throws<TableDataError>(() => Load(files)).Message);
    }

    private static TableDataReader Open(string file) => new(File.ReadAllBytes(Path.Combine(Folder, file)));
    private static Tables Load(Dictionary<string, byte[]> files) => Tables.Load(file => new TableDataReader(files[file]));
}

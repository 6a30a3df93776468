using Festival.Game.DataTables;

namespace Festival.Tests.DataTables;

public class TableDataTests
{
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
}

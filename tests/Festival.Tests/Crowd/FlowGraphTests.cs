namespace Festival.Tests.Crowd;

public sealed class FlowGraphTests
{
    [Fact]
    public void Ways_on_are_tried_in_order_and_only_neighbours_take_turns()
    {
        using var session = new TestSession();
        var node = new CrowdFlowNode_Transit
        {
            Outputs =
            [
                Way("first"), Way("a", ExecutePortType.Random), Way("b", ExecutePortType.Random), Way("middle"),
                Way("heavy", ExecutePortType.WeightRandom, 3), Way("light", ExecutePortType.WeightRandom),
            ],
        };
        var seen = new Dictionary<string, int>();
        for (int i = 0; i < 2000; i++)
        {
            var order = new List<ExecutePort>();
            node.GenerateExecutePortList(order);
            string ways = string.Join(' ', order.Select(way => way.To));
            seen[ways] = seen.GetValueOrDefault(ways) + 1;
        }
        Assert.Equal(4, seen.Count);
        Assert.All(seen.Keys, ways => Assert.Matches("^first (a b|b a) middle (heavy light|light heavy)$", ways));
        Assert.InRange(seen.Where(entry => entry.Key.EndsWith("heavy light")).Sum(entry => entry.Value), 1420, 1580);
        Assert.InRange(seen.Where(entry => entry.Key.Contains("a b")).Sum(entry => entry.Value), 900, 1100);
    }

    private static ExecutePort Way(string to, ExecutePortType type = ExecutePortType.Sequence, float weight = 1) => new() { To = to, Type = type, Weight = weight };
}

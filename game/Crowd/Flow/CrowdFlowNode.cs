using System.Text.Json.Serialization;

namespace Festival.Game.Crowd;

/// <summary>A step on a visitor's way through the festival. It takes him and gives him something to do, hands him on, or refuses.</summary>
public abstract class CrowdFlowNode
{
    public string Name = "";
    public List<ExecutePort> Outputs = [];

    [JsonIgnore] internal CrowdFlowGraph Graph = null!;

    public virtual bool IsTick => false;

    /// <summary>Gets ready for the map that has just been opened.</summary>
    public virtual void Init() { }
    public virtual void UnInit() { }
    public virtual void Tick() { }

    /// <returns>False when nobody took the visitor: he goes on with what he was doing.</returns>
    public abstract bool TryEnter(CrowdActor actor);

    /// <summary>Adds the ways on in the order in which they are to be tried this time.</summary>
    public void GenerateExecutePortList(List<ExecutePort> outList)
    {
        for (int i = 0; i < Outputs.Count;)
        {
            var type = Outputs[i].Type;
            int first = outList.Count;
            do
                outList.Add(Outputs[i++]);
            while (type != ExecutePortType.Sequence && i < Outputs.Count && Outputs[i].Type == type);

            if (type == ExecutePortType.Random)
                Shuffle(outList, first);
            else if (type == ExecutePortType.WeightRandom)
                ShuffleByWeight(outList, first);
            else if (type != ExecutePortType.Sequence)
                throw new ArgumentOutOfRangeException(nameof(outList), type, $"An output of {Name} has no such type.");
        }
    }

    /// <summary>Offers the visitor to everything that comes after this step.</summary>
    protected bool PassOn(CrowdActor actor) => Graph.PassOn(this, actor);

    private static void Shuffle(List<ExecutePort> ports, int first) =>
        Session.Current.Random.Shuffle(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(ports)[first..]);

    private static void ShuffleByWeight(List<ExecutePort> ports, int first)
    {
        for (int place = first; place < ports.Count - 1; place++)
        {
            float total = 0;
            for (int i = place; i < ports.Count; i++)
                total += ports[i].Weight;
            float draw = GameUtility.RandomFloat(0, total);
            int chosen = place;
            for (float sum = ports[place].Weight; sum < draw && chosen < ports.Count - 1;)
                sum += ports[++chosen].Weight;
            // Those passed over keep their order.
            var port = ports[chosen];
            for (int i = chosen; i > place; i--)
                ports[i] = ports[i - 1];
            ports[place] = port;
        }
    }
}

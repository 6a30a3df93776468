namespace Festival.Game.DataTables;

/// <summary>How musicians without a number of their own perform: for each place the sequences by quality C, B, A, S.</summary>
public sealed class TheVocalMiniGameSlotDefaultSequenceInfo : TableBean
{
    public int Id;
    [Address] public List<string> Slot1SequencePath = [];
    [Address] public List<string> Slot2SequencePath = [];
    [Address] public List<string> Slot3SequencePath = [];
    [Address] public List<string> Slot4SequencePath = [];
    [Address] public List<string> Slot5SequencePath = [];
}

namespace Festival.Game.DataTables;

/// <summary>How musicians without a number of their own perform: for each place the sequences by quality C, B, A, S.</summary>
public sealed class TheVocalMiniGameSlotDefaultSequenceInfo : TableBean
{
    public int Id;
    public List<string> Slot1SequencePath = [];
    public List<string> Slot2SequencePath = [];
    public List<string> Slot3SequencePath = [];
    public List<string> Slot4SequencePath = [];
    public List<string> Slot5SequencePath = [];
}

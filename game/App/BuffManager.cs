namespace Festival.Game;

/// <summary>The totals of everything that helps the whole festival.</summary>
public sealed class BuffManager
{
    public void SynBuffValues(bool shopAssistants, bool weeklyPack, bool collection) { }
}

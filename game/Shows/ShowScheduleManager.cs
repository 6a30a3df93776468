namespace Festival.Game.Shows;

/// <summary>The day's programme of every stage.</summary>
public sealed class ShowScheduleManager
{
    public void Init() { }
    public void Update() { }
}

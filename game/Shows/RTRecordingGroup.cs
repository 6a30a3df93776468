namespace Festival.Game.Shows;

/// <summary>What stands before the recording camera for one use. It has a virtual camera of its own and is switched on only while it is filmed.</summary>
public abstract class RTRecordingGroup : Component
{
    public abstract RTRecordingGroupID GroupID { get; }
}

namespace Festival.Game.Shows;

/// <summary>How shows are timed, and how their audiences come and go.</summary>
public sealed class SimStageSystemConfig
{
    /// <summary>A show that goes on after a restart has at least this share of its places filled.</summary>
    public float InitSpawnPeopleMinRate = 0.3f;
    public float LeaveMoveSpeedRate = 1.5f;
    public string StageLeavePathGroupId = "Leave_Stage";

    // How many of those who wait go to a show.
    public float KN1 = 1.112f;
    public float KN2 = 5.796f;
    public float KN3 = 0.208f;
    public float KN4 = 0.75f;

    // Sim seconds until somebody sets out for the stage.
    public Range<float> StandWaitDelay = new(0.1f, 1.5f);
    public Range<float> SitWaitDelay = new(0.8f, 2);
}

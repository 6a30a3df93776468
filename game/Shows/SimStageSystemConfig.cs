namespace Festival.Game.Shows;

/// <summary>How shows and their audiences run. Seconds are real ones at the map's normal speed.</summary>
public sealed class SimStageSystemConfig
{
    public float PrepareAheadSeconds = 15;
    public float PeopleEnterAheadSeconds = 7.5f;
    public float PerformanceOverAheadSeconds = 10;

    /// <summary>The least share of its places that a stage has filled when the game opens during a show.</summary>
    public float InitSpawnPeopleMinRate = 0.3f;
    public float LeaveMoveSpeedRate = 1.5f;
    public string StageLeavePathGroupId = "舞台离开";

    // How many of those who wait go to the stages.
    public float KN1 = 1.112f;
    public float KN2 = 5.796f;
    public float KN3 = 0.208f;
    public float KN4 = 0.75f;

    // Sim seconds until somebody sets off.
    public Range<float> StandWaitDelay = new(0.1f, 1.5f);
    public Range<float> SitWaitDelay = new(0.8f, 2);
}

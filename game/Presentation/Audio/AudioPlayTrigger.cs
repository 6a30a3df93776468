namespace Festival.Game.Presentation;

/// <summary>A circle on the ground in which an emitter is heard.</summary>
public sealed class AudioPlayTrigger
{
    /// <summary>The emitter's own place when none is given.</summary>
    public SceneObject? TriggerCenter;

    public float Radius = 10;

    /// <summary>All of these have to be built.</summary>
    public List<DevZone> ExtraDevZoneCondition = [];

    /// <summary>The areas are stages, and each has to have a show running.</summary>
    public bool IsStage;

    public bool CheckDevZone()
    {
        foreach (var area in ExtraDevZoneCondition)
            if (area.Level == 0 || IsStage && !App.Instance.ShowScheduleManager.IsStageRunning(area.DevZoneId))
                return false;
        return true;
    }

    public bool Contains(Vector3 point, SceneObject emitter) => GameUtility.GroundDistance(point, (TriggerCenter ?? emitter).Position) < Radius;
}

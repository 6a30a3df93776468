namespace Festival.Game;

/// <summary>One weighted part of the loading bar.</summary>
public sealed class ProgressStage(float totalWorkload)
{
    public float TotalWorkload { get; } = totalWorkload;
    public float Progress { get; private set; }

    /// <summary>Asked once a frame: takes over the progress of a running operation.</summary>
    public Action<ProgressStage>? UpdateProgress { get; set; }

    public void SetProgress(float progress) => Progress = Math.Clamp(progress, 0, 1);
}

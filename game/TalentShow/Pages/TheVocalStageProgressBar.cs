namespace Festival.Game.TalentShow;

/// <summary>How far a stage has come in all plays. Each target stands where the bar reaches it.</summary>
public sealed class TheVocalStageProgressBar : Component
{
    private const float WholePercent = 100;

    public ProgressBar ImgProgressFill = null!;
    public List<TheVocalStageProgressNode> Nodes = [];

    public void SetData(TheVocalStageModel stage)
    {
        ImgProgressFill.Value = stage.Progress;
        var targets = stage.Info.StageTargetList;
        float length = ImgProgressFill.Width.Value;
        for (int i = 0; i < Nodes.Count; i++)
        {
            Nodes[i].Object.SetActive(i < targets.Count);
            if (i >= targets.Count)
                continue;
            Nodes[i].SetData(targets[i].Reward.ToCommon(), i < stage.HowManyTargetRewardApplied, stage.IsEndless ? i + 1 : 0);
            var widget = Nodes[i].Object.Widget!;
            widget.At = widget.At with { X = length * (targets[i].TargetScore / WholePercent - 0.5f) };
        }
    }
}

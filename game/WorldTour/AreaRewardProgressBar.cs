namespace Festival.Game.WorldTour;

/// <summary>How many concerts a country has seen, and what waits along the way.</summary>
public sealed class AreaRewardProgressBar : Component
{
    private const float LeastFill = 0.05f;

    public ProgressBar ImgFill = null!;

    /// <summary>As many as a country ever has.</summary>
    public List<AreaRewardProgressNode> Nodes = [];

    /// <summary>From the bar's middle, in shares of its length.</summary>
    private readonly float[] _places = new float[3];

    public void InitData(List<AreaExpRewardModel> rewards, int targetExp, int currentExp, Action<AreaExpRewardModel, SceneObject> onGetReward)
    {
        ImgFill.Value = Math.Max(LeastFill, (float)currentExp / targetExp);
        for (int i = 0; i < Nodes.Count; i++)
        {
            Nodes[i].Object.SetActive(i < rewards.Count);
            if (i >= rewards.Count)
                continue;
            _places[i] = (float)rewards[i].AcquireExpNeeded / targetExp - 0.5f;
            Nodes[i].SetData(rewards[i], onGetReward);
        }
    }

    // The bar knows its length once it has been laid out.
    protected override void LateUpdate()
    {
        for (int i = 0; i < Nodes.Count; i++)
            Nodes[i].Object.Widget!.At = new(ImgFill.Bounds.Width * _places[i], 0);
    }
}

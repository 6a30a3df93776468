namespace Festival.Game.WorldTour;

/// <summary>What a concert pays, side by side.</summary>
public sealed class TourRewards : Component
{
    public List<TourReward> Items = [];

    public void Show(IShowActionPageDataProvider show)
    {
        for (int i = 0; i < Items.Count; i++)
        {
            Items[i].Object.SetActive(i < show.CompleteRewards.Count);
            if (i < show.CompleteRewards.Count)
                Items[i].SetData(show.CompleteRewards[i].ToCommon(), isDouble: show.IsAdsShowAction);
        }
    }
}

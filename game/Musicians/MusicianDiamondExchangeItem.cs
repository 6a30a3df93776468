namespace Festival.Game.Musicians;

/// <summary>Up to three rewards to choose from.</summary>
public sealed class MusicianDiamondExchangeItem : Component
{
    public List<MusicianDiamondExchangeOffer> Offers = [];

    public void SetData(List<CommonRewardData> rewards, MusicianClipExchangeShelf shelf, Action<CommonRewardData> click)
    {
        for (int i = 0; i < Offers.Count; i++)
            Offers[i].SetData(rewards.ElementAtOrDefault(i), shelf, click);
    }
}

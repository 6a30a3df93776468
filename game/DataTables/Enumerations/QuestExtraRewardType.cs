namespace Festival.Game.DataTables;

/// <summary>What an advert adds to the reward of a map quest.</summary>
public enum QuestExtraRewardType
{
    Cash,
    Diamond,
    Gold,
    GachaKeyB,
    GachaKeyA,
    GachaKeyS,
}

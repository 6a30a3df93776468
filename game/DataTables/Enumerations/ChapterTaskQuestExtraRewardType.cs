namespace Festival.Game.DataTables;

/// <summary>What an advert adds to the reward of a chapter quest.</summary>
public enum ChapterTaskQuestExtraRewardType
{
    Cash,
    Diamond,
    Gold,
    GachaKeyB,
    GachaKeyA,
    GachaKeyS,
}

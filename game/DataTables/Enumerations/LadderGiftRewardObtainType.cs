namespace Festival.Game.DataTables;

/// <summary>How a step of the ladder is taken.</summary>
public enum LadderGiftRewardObtainType
{
    Free,
    Ad,
    IAP,
}

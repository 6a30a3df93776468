namespace Festival.Game.DataTables;

/// <summary>A helper whose talent works everywhere for as long as the player has him.</summary>
public sealed class ShopAssistantData : TableBean
{
    public int Id;
    [TextId] public string Name = "";
    [TextId] public string Desc = "";
    [Address] public string Icon = "";
    [Address] public string IconSmall = "";
    /// <summary>Not 0: can be hired again and again.</summary>
    public int CanRepeat;
    /// <summary>Paid instead when a reward brings him a second time.</summary>
    public int Diamond;
    public CommonBuffType BuffType;
    public float BuffValue;
}

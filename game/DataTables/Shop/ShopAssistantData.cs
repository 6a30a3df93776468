namespace Festival.Game.DataTables;

/// <summary>A helper whose talent works everywhere for as long as the player has him.</summary>
public sealed class ShopAssistantData : TableBean
{
    public int Id;
    public string Name = "";
    public string Desc = "";
    public string Icon = "";
    public string IconSmall = "";
    /// <summary>Not 0: can be hired again and again.</summary>
    public int CanRepeat;
    /// <summary>Paid instead when a reward brings him a second time.</summary>
    public int Diamond;
    public CommonBuffType BuffType;
    public float BuffValue;
}

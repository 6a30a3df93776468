namespace Festival.Game.DataTables;

/// <summary>An order that is paid in mood, or one that is paid with an advert.</summary>
public enum ReliveOrderType
{
    Normal,
    Ads,
}

namespace Festival.Game.DataTables;

/// <summary>The keys that open boxes.</summary>
public enum GachaKeyType
{
    B,
    A,
    S,
}

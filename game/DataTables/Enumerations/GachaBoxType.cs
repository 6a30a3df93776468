namespace Festival.Game.DataTables;

/// <summary>The kinds of boxes to draw from.</summary>
public enum GachaBoxType
{
    MusicianBoxB,
    MusicianBoxA,
    MusicianBoxS,
    CollectionBox,
}

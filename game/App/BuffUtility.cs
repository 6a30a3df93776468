namespace Festival.Game;

public static class BuffUtility
{
    /// <summary>The first entry of a kind: the others do not count.</summary>
    public static T? Find<T>(List<BuffInfo>? buffs) where T : BuffInfo => buffs?.OfType<T>().FirstOrDefault();
}

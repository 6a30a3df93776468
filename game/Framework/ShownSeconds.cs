namespace Festival.Game.Framework;

/// <summary>The time that stands in a text, which is only written anew when another second has begun. To begin again it is set to default.</summary>
public struct ShownSeconds
{
    private int? _shown;

    /// <param name="seconds">Whole ones: a part of one counts.</param>
    /// <returns>Whether the text has to be written.</returns>
    public bool Follow(double time, out int seconds)
    {
        seconds = (int)Math.Ceiling(time);
        if (seconds == _shown)
            return false;
        _shown = seconds;
        return true;
    }
}

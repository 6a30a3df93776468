namespace Festival.Game.Gacha;

/// <summary>Where somebody steps out of. Without a box only the musician is to be seen.</summary>
public enum BoxMode { BoxB, BoxA, BoxS, BoxBFree, Musician }

/// <summary>A musician whom the player has won already, and who now wants to be seen.</summary>
/// <param name="IsAgain">Another box of the same kind: the player has seen how it opens.</param>
/// <param name="OnSeen">The player has welcomed them, or there was nothing to see.</param>
public sealed record GachaBoxReveal(GachaBoxMusicianInfo Musician, BoxMode Mode = BoxMode.Musician, bool IsAgain = false, Action? OnSeen = null)
{
    public GachaBoxType BoxType => Mode switch
    {
        BoxMode.BoxA => GachaBoxType.MusicianBoxA,
        BoxMode.BoxS => GachaBoxType.MusicianBoxS,
        _ => GachaBoxType.MusicianBoxB,
    };
}

namespace Festival.Game;

/// <summary>What a new player starts with.</summary>
public sealed class AccountConfig : GameConfig<AccountConfig>
{
    public int InitialDiamonds = 40;
    public int InitialGolds = 100;
    public int InitialAlbum;
    public int InitialLike;
    public int InitialKeyB = 2;

    /// <summary>The player levels at which the game may ask for a review.</summary>
    public List<int> InAppReviewPopLevelList = [];

    /// <summary>The musician whom everybody owns from the start.</summary>
    public int DefaultUnlockMusicianId;
}

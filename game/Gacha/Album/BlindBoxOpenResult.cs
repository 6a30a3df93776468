namespace Festival.Game.Gacha;

/// <summary>Where a box of stickers came from.</summary>
public enum MusicCollectionBlindBoxAcquireSource { Other, ShopAds, ShopPurchase, GachaPhase, LadderGiftPhase, RankPhase }

/// <summary>Stickers that are in the album already, for those who show how they came out.</summary>
/// <param name="NewObtainedPuzzlePiecesId">All others were spares, and became coins.</param>
/// <param name="PieceGetProcedure">Box by box, in the order in which they were drawn.</param>
public sealed record BlindBoxOpenResult(HashSet<int> NewObtainedPuzzlePiecesId, List<(int BoxId, List<int> Pieces)> PieceGetProcedure);

using Festival.Game.DataTables;
using static Festival.Game.DataTables.MusicCollectionPuzzlePieceQualityType;

namespace Festival.Content;

/// <summary>The sticker album: three seasons of six pictures, nine stickers each, and the boxes that hold them.</summary>
internal sealed class AlbumRows : TableRows
{
    private const int Groups = 3;
    private const int PicturesPerGroup = 6;
    private static readonly MusicCollectionPuzzlePieceQualityType[] Stickers = [OneStar, OneStar, OneStar, OneStar, TwoStar, TwoStar, TwoStar, ThreeStar, FourStar];

    protected override void Fill()
    {
        for (int group = 1; group <= Groups; group++)
        {
            Add(Tables.TbMusicCollectionPuzzleGroup, new()
            {
                Id = group,
                IdtName = $"Album_{group}_Name",
                LifeTime = 21 * 24 * 60, // With the free boxes alone a patient collector fills about five of the six pictures.
                Image = $"album{group}",
                Rewards = [CommonRewards.Pay(CommonRewardType.GachaKeyA, 1)],
                RewardType = CommonRewardType.GachaKeyA,
                RewardValue = 1,
            });
            for (int n = 1; n <= PicturesPerGroup; n++)
                Picture(group, n);
        }

        // Two spare stickers of a kind buy a new one of the kind below; a missing one costs about eight spares.
        Worth(OneStar, refund: 1, price: 8);
        Worth(TwoStar, refund: 3, price: 24);
        Worth(ThreeStar, refund: 8, price: 64);
        Worth(FourStar, refund: 20, price: 160);

        Box(1, gold: 0, OneStar, random: 1, 80, 18, 2, 0);
        Box(2, gold: 60, TwoStar, random: 2, 50, 40, 9, 1);
        Box(3, gold: 150, ThreeStar, random: 2, 20, 50, 25, 5);
        Box(4, gold: 350, FourStar, random: 2, 0, 50, 40, 10);
    }

    private void Picture(int group, int n)
    {
        int picture = 10 * group + n;
        Add(Tables.TbMusicCollectionPuzzle, new()
        {
            Id = picture,
            GroupId = group,
            Image = $"album{picture}",
            IdtName = $"Album_{group}_{n}_Name",
            IdtDesc = $"Album_{group}_{n}_Desc",
            RewardType = CommonRewardType.Diamond,
            RewardValue = 10,
        });
        for (int position = 1; position <= Stickers.Length; position++)
            Add(Tables.TbMusicCollectionPuzzlePiece, new()
            {
                Id = 10 * picture + position,
                Quality = Stickers[position - 1],
                Position = position,
                PuzzleId = picture,
                Index = position,
            });
    }

    private void Worth(MusicCollectionPuzzlePieceQualityType quality, int refund, int price) =>
        Add(Tables.TbMusicCollectionPuzzlePieceQuality, new() { Quality = quality, CollectionCoinRefund = refund, CollectionCoinPrice = price });

    private void Box(int id, int gold, MusicCollectionPuzzlePieceQualityType sure, int random, int one, int two, int three, int four) => Add(Tables.TbMusicCollectionBlindBox, new()
    {
        Id = id,
        NameIdt = $"BlindBox_{id}_Name",
        Price = gold,
        FixedPieceCount = 1,
        FixedPieceQuality = sure,
        RandomPieceCount = random,
        PuzzlePieceRandomConfigs =
        [
            new() { PieceQuality = OneStar, Weight = one },
            new() { PieceQuality = TwoStar, Weight = two },
            new() { PieceQuality = ThreeStar, Weight = three },
            new() { PieceQuality = FourStar, Weight = four },
        ],
        BoxPrefabPath = $"blindBox{id}",
    });
}

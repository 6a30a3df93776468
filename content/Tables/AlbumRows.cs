using Festival.Game.DataTables;
using static Festival.Game.DataTables.MusicCollectionPuzzlePieceQualityType;

namespace Festival.Content;

/// <summary>The sticker album: three seasons of six pictures, nine stickers each, and the boxes that hold them.</summary>
internal sealed class AlbumRows : TableRows
{
    private const int Groups = 3;
    // From easy to hard: the first picture is full within a week, and only the last one waits for luck.
    private static readonly (MusicCollectionPuzzlePieceQualityType Quality, int Count)[][] Pictures =
    [
        [(OneStar, 9)],
        [(OneStar, 9)],
        [(OneStar, 6), (TwoStar, 3)],
        [(TwoStar, 9)],
        [(TwoStar, 6), (ThreeStar, 3)],
        [(ThreeStar, 3), (FourStar, 6)],
    ];

    protected override void Fill()
    {
        for (int group = 1; group <= Groups; group++)
        {
            Add(Tables.TbMusicCollectionPuzzleGroup, new()
            {
                Id = group,
                IdtName = $"Album_{group}_Name",
                LifeTime = 21 * 24 * 60, // All albums have had their season after two months.
                Image = $"album{group}",
                Rewards = [CommonRewards.Pay(CommonRewardType.GachaKeyA, 1)],
                RewardType = CommonRewardType.GachaKeyA,
                RewardValue = 1,
            });
            for (int n = 1; n <= Pictures.Length; n++)
                Picture(group, n);
        }

        // Three spare stickers of a kind buy a missing one.
        Worth(OneStar, refund: 2, price: 6);
        Worth(TwoStar, refund: 5, price: 15);
        Worth(ThreeStar, refund: 12, price: 36);
        Worth(FourStar, refund: 30, price: 90);

        // Three bags a day, two of them free, fill all albums in ten weeks; the two free ones alone take five more.
        Box(1, gold: 0, OneStar, random: 2, 60, 30, 8, 2);
        Box(2, gold: 60, TwoStar, random: 2, 45, 38, 13, 4);
        Box(3, gold: 150, ThreeStar, random: 2, 20, 48, 24, 8);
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
        var qualities = Pictures[n - 1].SelectMany(static part => Enumerable.Repeat(part.Quality, part.Count)).ToList();
        for (int position = 1; position <= qualities.Count; position++)
            Add(Tables.TbMusicCollectionPuzzlePiece, new()
            {
                Id = 10 * picture + position,
                Quality = qualities[position - 1],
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

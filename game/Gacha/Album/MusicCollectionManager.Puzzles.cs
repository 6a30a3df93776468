namespace Festival.Game.Gacha;

// The pictures on which stickers are stuck, and what whole ones pay.
public sealed partial class MusicCollectionManager
{
    /// <summary>A missing sticker was swapped for spare ones.</summary>
    public readonly record struct MusicCollectionPuzzlePieceExchange(int PieceId);

    private readonly List<MusicCollectionPuzzleGroupModel> _albums = [];

    /// <summary>The album of the running season.</summary>
    public MusicCollectionPuzzleGroupModel GetCurPuzzleGroupModel => _albums.Find(album => album.GroupId == CurrentPuzzleGroupId)!;

    /// <summary>All others, the latest first.</summary>
    public List<MusicCollectionPuzzleGroupModel> GetPuzzleGroupModel => [.. _albums.Where(album => album.GroupId != CurrentPuzzleGroupId).OrderByDescending(static album => album.GroupId)];

    public bool IsPieceOwned(int pieceId) => _pieces.ContainsKey(pieceId);
    public bool CheckPuzzlePieceSetPlace(int pieceId) => _pieces.GetValueOrDefault(pieceId).HasSetPlace;
    public bool IsPuzzleReward(int puzzleId) => _finishedPuzzleIds.Contains(puzzleId);
    public bool IsPuzzleGroupReward(int groupId) => _groups.GetValueOrDefault(groupId).IsReward;

    /// <summary>Its season has come at least once.</summary>
    public bool CheckIsGroupIsOpen(int groupId) => _groups.ContainsKey(groupId);

    /// <returns>False when the player has it already.</returns>
    public bool AddPuzzlePieceById(int pieceId)
    {
        using var save = new RecordTransaction(ETransactionName.MusicCollectionPuzzlePieceChange);
        return _pieces.TryAdd(pieceId, new() { PuzzlePieceId = pieceId });
    }

    /// <summary>Sticks it where it belongs, for good.</summary>
    public void MarkPieceStateComplete(MusicCollectionPuzzlePieceModel piece)
    {
        if (!piece.CheckIsCanOp)
            return;
        using (new RecordTransaction(ETransactionName.MusicCollectionPuzzlePieceSetPlace))
            _pieces[piece.PieceId] = _pieces[piece.PieceId] with { HasSetPlace = true };
        MessageSystem.Send(new PuzzleRedpointData());
    }

    /// <summary>Pays for a missing sticker with what spare ones were worth.</summary>
    public bool ExchangePiece(MusicCollectionPuzzlePieceModel piece)
    {
        int price = piece.GetExchangeCoin;
        if (piece.IsHavePiece || CurrentCollectionCoin < price)
            return false;
        using (new RecordTransaction(ETransactionName.MusicCollectionPuzzlePieceExchange))
        {
            CurrentCollectionCoin -= price;
            AddPuzzlePieceById(piece.PieceId);
        }
        MessageSystem.Send(new MusicCollectionCoinChangeEvent(CurrentCollectionCoin + price, CurrentCollectionCoin));
        MessageSystem.Send(new MusicCollectionPuzzlePieceExchange(piece.PieceId));
        MessageSystem.Send(new PuzzleRedpointData());
        AnalyticsManager.OnMusicCollectionPuzzlePieceAssemble((int)piece.PuzzlePieceInfo.Quality, price);
        return true;
    }

    /// <param name="from">The reward flies from here.</param>
    public void OnPuzzleReward(MusicCollectionPuzzleModel puzzle, SceneObject from)
    {
        if (!puzzle.IsCanReward)
            return;
        var row = puzzle.PuzzleInfo;
        using (new RecordTransaction(ETransactionName.MusicCollectionPuzzleReward))
        {
            _finishedPuzzleIds.Add(row.Id);
            AnalyticsManager.OnRewardsGet("puzzle_collect", [RewardManager.Pay(ETransactionName.MusicCollectionPuzzleReward, row.RewardType, row.RewardValue, from)]);
        }
        AnalyticsManager.OnMusicCollectionPuzzleRewardAcquire(row.Id);
        MessageSystem.Send(new PuzzleRedpointData());
    }

    /// <inheritdoc cref="OnPuzzleReward"/>
    public void OnPuzzleGroupReward(MusicCollectionPuzzleGroupModel album, SceneObject from)
    {
        if (!album.IsCanReward)
            return;
        var row = album.PuzzleGroupInfo;
        using (new RecordTransaction(ETransactionName.MusicCollectionPuzzleGroupReward))
        {
            _groups[row.Id] = _groups[row.Id] with { IsReward = true };
            AnalyticsManager.OnRewardsGet("puzzle_collect", [RewardManager.Pay(ETransactionName.MusicCollectionPuzzleGroupReward, row.RewardType, row.RewardValue, from)]);
        }
        MessageSystem.Send(new PuzzleRedpointData());
    }

    private void BuildAlbums()
    {
        var tables = TableManager.Tables;
        var pieces = tables.TbMusicCollectionPuzzlePiece.DataList.ToLookup(static piece => piece.PuzzleId, piece => new MusicCollectionPuzzlePieceModel(this, piece));
        var puzzles = tables.TbMusicCollectionPuzzle.DataList.ToLookup(static puzzle => puzzle.GroupId, puzzle => new MusicCollectionPuzzleModel(this, puzzle, pieces[puzzle.Id]));
        _albums.Clear();
        _albums.AddRange(tables.TbMusicCollectionPuzzleGroup.DataList.Select(album => new MusicCollectionPuzzleGroupModel(this, album, puzzles[album.Id])));
    }
}

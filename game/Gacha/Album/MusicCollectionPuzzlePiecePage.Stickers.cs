namespace Festival.Game.Gacha;

// Stickers on their way from the tray to the picture. They count as stuck in as soon as they leave the player's hand.
public sealed partial class MusicCollectionPuzzlePiecePage
{
    private const float SnapSeconds = 0.15f, ShortestFlight = 0.2f, LongestFlight = 0.6f, FlightSpeed = 3000;

    /// <summary>How far from the middle of its place a sticker still finds it, in places. The next one begins at a half and is not meant before 1.</summary>
    private const float Reach = 0.8f;

    /// <summary>The places on the picture, and the sticker of each that can fly, as one reads them.</summary>
    public List<MusicCollectionPuzzlePieceSetItem> SetItemList = null!;
    public List<MusicCollectionPuzzlePieceFlyItem> FlyItemList = null!;

    /// <summary>The tray lies in another order.</summary>
    public List<MusicCollectionPuzzlePieceOpItem> OpItemList = null!;

    public SceneObject UnOperateMask = null!;

    private MusicCollectionPuzzlePieceOpItem? _dragPieceItem;
    private int _flyIngCount;

    private void AwakeStickers()
    {
        foreach (var item in OpItemList)
        {
            var widget = item.Object.Widget!;
            widget.Pressed += finger => OnFingerDown(item, finger);
            widget.Dragged += OnFingerUpdate;
            widget.Released += OnFingerUp;
        }
    }

    private void ShowStickers()
    {
        DropAll();
        bool isWhole = _puzzle.CheckPuzzleIsFinish;
        foreach (var piece in _puzzle.GetPuzzlePieceModelList)
        {
            SetItemList[piece.Cell].SetData(piece);
            SetItemList[piece.Cell].Object.SetActive(!isWhole);
            FlyItemList[piece.Cell].SetData(piece);
            FlyItemList[piece.Cell].Size = Table.Scale.X;
            OpItemList[piece.PuzzlePieceInfo.Position - 1].SetData(piece);
        }
    }

    /// <summary>Ends all flights where they are.</summary>
    private void DropAll()
    {
        (_dragPieceItem, _flyIngCount) = (null, 0);
        foreach (var sticker in FlyItemList)
            sticker.Hide();
        _glow?.Kill();
        _growth?.Kill();
        WholeMark.SetActive(false);
        WholePic.SetActive(false);
        UnOperateMask.SetActive(false);
    }

    private void OnFingerDown(MusicCollectionPuzzlePieceOpItem item, PointerEvent finger)
    {
        if (!item.PieceModel.CheckIsCanOp)
            return;
        AudioManager.PlaySound(AudioClipName.ClickUI);
        _dragPieceItem = item;
        item.Empty();
        StickerOf(item).Lift(finger.Position);
    }

    private void OnFingerUpdate(PointerEvent finger)
    {
        if (_dragPieceItem is not { } item)
            return;
        StickerOf(item).MoveTo(finger.Position);
        StickerOf(item).ShowDragHightLight(IsAtPlace(item, finger.Position));
    }

    private void OnFingerUp(PointerEvent finger)
    {
        if (_dragPieceItem is not { } item)
            return;
        _dragPieceItem = null;
        if (IsAtPlace(item, finger.Position))
            StickIn(item, SnapSeconds, AudioClipName.Collection_Finish_PuzzlePieces);
        else
            StickerOf(item).FlyBack(PlaceOf(item), SnapSeconds, () => PutBack(item));
    }

    private void PutBack(MusicCollectionPuzzlePieceOpItem item)
    {
        StickerOf(item).Hide();
        item.SetData(item.PieceModel);
    }

    private void OnFlyClick()
    {
        AudioManager.PlaySound(AudioClipName.Collection_PuzzlePiecesFly);
        foreach (var item in OpItemList)
        {
            if (!item.PieceModel.CheckIsCanOp)
                continue;
            item.Empty();
            StickerOf(item).Lift(PlaceOf(item));
            float way = Vector2.Distance(PlaceOf(item), TargetOf(item));
            StickIn(item, Math.Clamp(way / FlightSpeed, ShortestFlight, LongestFlight), AudioClipName.Collection_Finish_PuzzlePieces1);
        }
    }

    private void StickIn(MusicCollectionPuzzlePieceOpItem item, float seconds, AudioClipName sound)
    {
        _flyIngCount++;
        UnOperateMask.SetActive(true);
        Manager.MarkPieceStateComplete(item.PieceModel);
        StickerOf(item).Fly(TargetOf(item), seconds, () => Land(item, sound));
    }

    private void Land(MusicCollectionPuzzlePieceOpItem item, AudioClipName sound)
    {
        AudioManager.PlaySound(sound);
        item.SetData(item.PieceModel);
        SetItemList[item.PieceModel.Cell].SetData(item.PieceModel);
        StickerOf(item).WhiteFadeToZero();
        if (--_flyIngCount > 0)
            return;
        UnOperateMask.SetActive(false);
        Refresh();
        if (_puzzle.CheckPuzzleIsFinish)
            Celebrate(item.PieceModel.Cell);
    }

    private bool IsAtPlace(MusicCollectionPuzzlePieceOpItem item, Vector2 finger)
    {
        var place = SetItemList[item.PieceModel.Cell].Object.Widget!.Bounds;
        return Vector2.Distance(finger, place.Center) < place.Width * Reach;
    }

    private MusicCollectionPuzzlePieceFlyItem StickerOf(MusicCollectionPuzzlePieceOpItem item) => FlyItemList[item.PieceModel.Cell];
    private Vector2 TargetOf(MusicCollectionPuzzlePieceOpItem item) => SetItemList[item.PieceModel.Cell].Object.Widget!.Bounds.Center;
    private static Vector2 PlaceOf(MusicCollectionPuzzlePieceOpItem item) => item.Object.Widget!.Bounds.Center;
}

namespace Festival.Game.WorldTour;

/// <summary>What the musicians write each other on the bus, a tap for each line.</summary>
public sealed class WorldTourDramaPage : DataPage<WorldTourDramaPage, List<int>>
{
    public Button ScrollBgButton = null!;
    public VirtualList ScrollRect = null!;

    private int _count;

    protected override void Awake() => ScrollBgButton.OnTap(OnTap);

    protected override void OnOpenBefore()
    {
        _count = Math.Min(1, Data.Count);
        ScrollRect.Show<WorldTourDramaPageDialogBubble>(_count, FillLine);
    }

    private void FillLine(WorldTourDramaPageDialogBubble bubble, int index)
    {
        var lines = TableManager.Tables.TbWorldTourDramaDialogContent;
        // Whoever speaks first writes on the right.
        bubble.SetData(lines[Data[index]], isRight: lines[Data[index]].TalkerId == lines[Data[0]].TalkerId);
    }

    private void OnTap()
    {
        if (_count >= Data.Count)
        {
            Close();
            return;
        }
        ScrollRect.SetCount(++_count);
        ScrollRect.ScrollToIndex(_count - 1, 0.3f);
    }
}

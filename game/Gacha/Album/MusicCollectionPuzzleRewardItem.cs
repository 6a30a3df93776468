namespace Festival.Game.Gacha;

/// <summary>What a whole picture or album pays.</summary>
public sealed class MusicCollectionPuzzleRewardItem : Component
{
    public Image icon = null!;
    public Text countText = null!;

    /// <summary>Missing where it is only shown.</summary>
    public Button? btn;

    private Action? _claim;

    /// <param name="claim">Without it, tapping the reward only tells how it is won.</param>
    public void SetData(CommonRewardType type, int count, Action? claim = null)
    {
        _claim = claim;
        icon.Source = RewardManager.GetRewardIconPath(type, count);
        countText.Value = $"x{count}";
    }

    protected override void Awake()
    {
        if (btn != null)
            btn.OnTap(OnClick);
    }

    private void OnClick()
    {
        if (_claim == null)
            GameMessageManager.ShowRefusal("Puzzle_Touch");
        else
            _claim();
    }
}

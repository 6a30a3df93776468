namespace Festival.Game.TalentShow;

/// <summary>What the audience says, the latest at the bottom. Nothing is said twice in one show.</summary>
public sealed class TheVocalChatContainer : Component
{
    private const float LineHeight = 156, Fading = 0.25f;

    /// <summary>The latest first. One more than can be seen, for whoever is fading out.</summary>
    public List<TheVocalChatItem> Items = [];

    private List<TheVocalChatInfo> _unsaid = [];
    private double _untilNext;

    public void StartChat()
    {
        _unsaid = [.. TableManager.Tables.TbTheVocalChat.DataList];
        _unsaid.Shuffle();
        foreach (var item in Items)
            item.Object.SetActive(false);
        Wait();
    }

    /// <param name="seconds">Of the show.</param>
    public void Step(double seconds)
    {
        _untilNext -= seconds;
        if (_untilNext > 0 || _unsaid.Count == 0)
            return;
        Wait();
        var line = _unsaid[^1];
        _unsaid.RemoveAt(_unsaid.Count - 1);
        var latest = Items[^1];
        Items.RemoveAt(Items.Count - 1);
        for (int i = 0; i < Items.Count; i++)
            Items[i].MoveTo((i + 1) * LineHeight, 1 - (i + 1) * Fading);
        Items.Insert(0, latest);
        latest.Say(UiUtility.GetText(TableManager.Tables.TbTheVocalRandomName.DataList.RandomElement().Name), UiUtility.GetText(line.Content));
    }

    private void Wait()
    {
        var (least, most) = TheVocalSystemConfig.Instance.ChatSpawnIntervalMinMax;
        _untilNext = GameUtility.RandomFloat(least, most);
    }
}

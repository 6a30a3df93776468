namespace Festival.Game.MainScreen;

/// <summary>
/// What a dialog of rewards shows, and what happens when the player takes them.
/// <see cref="RewardManager.PayInDialog"/> fills it for everything that is paid.
/// </summary>
public sealed record RewardsData
{
    public string Description { get; init; } = "";
    public IReadOnlyList<RewardsItemData> RewardsItems { get; init; } = [];
    public Action? OnGet { get; init; }
    public Action? OnClose { get; init; }

    /// <summary>The player takes them: they fly from here.</summary>
    public Action<SceneObject>? OnFly { get; init; }
}

public sealed record RewardsItemData
{
    public string IconPath { get; init; } = "";

    /// <summary>0 for icons; others are pictures that fill their cell.</summary>
    public int IconMode { get; init; }
    public long Count { get; init; }

    /// <summary>Instead of the count.</summary>
    public string? Name { get; init; }
    public bool IsNew { get; init; }
    public Color32? TextColor { get; init; }
    public CommonRewardType Type { get; init; }
    public bool IsSpecial { get; init; }
}

namespace Festival.Game.MainScreen;

/// <summary>A boost that the player gets for an advert.</summary>
/// <param name="Value">What it brings, in a few words.</param>
/// <param name="OnPaid">Grants it. Cash and the like fly from the place that it is given.</param>
/// <param name="OnClosed">The page has gone; tells whether the player had paid.</param>
/// <param name="Description">In place of what its page always says.</param>
public sealed record AdOffer(string Value, Action<SceneObject> OnPaid, Action<bool>? OnClosed = null, Func<string>? Description = null)
{
    /// <summary>In place of what its page always shows.</summary>
    public string? Icon { get; init; }

    /// <summary>No advert is needed, this once.</summary>
    public bool IsFree { get; init; }

    /// <summary>Stars that collect themselves for a while.</summary>
    public static AdOffer AutoCollectStar() => new(
        UiUtility.GetText("SeasonPass_Auto_Buff", Math.Round(AdParamConfig.Instance.AutoCollectStarDuration / 60)),
        static _ => App.Instance.SimManager.ResetAutoCollectStarEndTime());
}

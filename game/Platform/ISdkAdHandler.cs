namespace Festival.Game.Platform;

/// <summary>Whoever shows adverts on this machine.</summary>
public interface ISdkAdHandler
{
    void Init();
    bool IsRewardVideoReady();

    /// <summary>The player is watching one.</summary>
    bool IsRewardVideoShown { get; }

    /// <param name="onWatched">Called once, when the advert has been watched to its end; never when it was closed before.</param>
    void ShowRewardVideo(string placement, Action onWatched);

    /// <summary>The back key closes an advert that is on, and then nothing else.</summary>
    /// <returns>Whether one was on.</returns>
    bool GoBack();
}

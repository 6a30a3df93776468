namespace Festival.Game.Platform;

/// <summary>An advert over everything else. It takes all touches, so that no second one can be asked for meanwhile.</summary>
public sealed class AdsDummyCanvas : Component
{
    public const int Order = 90_000;
    private const int AdvertCount = 5;

    public Text TextAdvert = null!;
    public Button closeRewardedVideo = null!;
    public Button getVideoReward = null!;

    private Action? _onWatched;

    public void ShowRewardedVideo(Action onWatched)
    {
        _onWatched = onWatched;
        TextAdvert.Value = UiUtility.GetText($"Advert_{GameUtility.RandomInt(1, AdvertCount)}");
        Object.SetActive(true);
        Session.Current.Get<AudioOutput>().Volume = 0;
    }

    /// <summary>Before its end: it brings nothing.</summary>
    public void CloseRewardedVideo()
    {
        _onWatched = null;
        Object.SetActive(false);
        Session.Current.Get<AudioOutput>().Volume = 1;
    }

    protected override void Awake()
    {
        closeRewardedVideo.Clicked += CloseRewardedVideo;
        getVideoReward.Clicked += GetVideoReward;
    }

    private void GetVideoReward()
    {
        var onWatched = _onWatched;
        CloseRewardedVideo();
        onWatched?.Invoke();
    }
}

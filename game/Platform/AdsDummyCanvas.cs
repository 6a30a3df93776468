namespace Festival.Game.Platform;

/// <summary>An advert over everything else. It takes all touches, so that no second one can be asked for meanwhile.</summary>
public sealed class AdsDummyCanvas : Component
{
    public const int Order = 90_000;
    private const float Seconds = 3;

    /// <summary>Each a little scene that plays by itself.</summary>
    public List<SceneObject> Adverts = null!;
    public Text TextAdvert = null!;
    public ProgressBar TimeLeft = null!;
    public Button closeRewardedVideo = null!;
    public Button getVideoReward = null!;

    private Action? _onWatched;
    private float _time;

    private bool IsOver => _time >= Seconds;

    public void ShowRewardedVideo(Action onWatched)
    {
        (_onWatched, _time) = (onWatched, 0);
        int shown = GameUtility.RandomInt(1, Adverts.Count);
        for (int i = 0; i < Adverts.Count; i++)
            Adverts[i].SetActive(i == shown - 1);
        TextAdvert.Value = UiUtility.GetText($"Advert_{shown}");
        ShowTime();
        Object.SetActive(true);
        Adverts[shown - 1].GetComponentInChildren<Sequence>()!.Restart();
        Session.Current.Get<AudioOutput>().Volume = 0;
    }

    /// <summary>Before its end it brings nothing.</summary>
    public void CloseRewardedVideo()
    {
        var onWatched = IsOver ? _onWatched : null;
        _onWatched = null;
        Object.SetActive(false);
        Session.Current.Get<AudioOutput>().Volume = 1;
        onWatched?.Invoke();
    }

    protected override void Awake()
    {
        closeRewardedVideo.Clicked += CloseRewardedVideo;
        getVideoReward.Clicked += CloseRewardedVideo;
    }

    protected override void Update()
    {
        if (IsOver)
            return;
        _time += Time.UnscaledDelta;
        ShowTime();
    }

    private void ShowTime()
    {
        TimeLeft.Value = _time / Seconds;
        TimeLeft.SetActive(!IsOver);
        getVideoReward.SetActive(IsOver);
    }
}

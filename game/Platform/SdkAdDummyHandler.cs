namespace Festival.Game.Platform;

/// <summary>Shows adverts for things of the Humlands, which nobody can buy. Now and then there is none for a moment.</summary>
public sealed class SdkAdDummyHandler : ISdkAdHandler
{
    private const float ChanceOfAdvert = 0.82f;
    private const float SecondsBetweenDraws = 3;

    private AdsDummyCanvas? _canvas;
    private bool _isRewardVideoReady;

    public void Init() => DrawReadiness();

    public bool IsRewardVideoReady() => _isRewardVideoReady;

    public void ShowRewardVideo(string placement, Action onWatched)
    {
        _canvas ??= Assets.Load<Template>("AdsDummyCanvas")!.Create<AdsDummyCanvas>(CanvasRoot.Current.AddLayer("Adverts", AdsDummyCanvas.Order));
        _canvas.ShowRewardedVideo(onWatched);
    }

    public bool GoBack()
    {
        if (_canvas is not { IsActiveAndEnabled: true })
            return false;
        _canvas.CloseRewardedVideo();
        return true;
    }

    private void DrawReadiness()
    {
        _isRewardVideoReady = GameUtility.RandomChance(ChanceOfAdvert);
        Tween.Delay(SecondsBetweenDraws, DrawReadiness, unscaled: true);
    }
}

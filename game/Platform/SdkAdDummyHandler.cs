namespace Festival.Game.Platform;

/// <summary>Shows adverts for things of the Humlands, which nobody can buy. There is always one.</summary>
public sealed class SdkAdDummyHandler : ISdkAdHandler
{
    private AdsDummyCanvas? _canvas;

    public void Init() { }
    public bool IsRewardVideoReady() => true;
    public bool IsRewardVideoShown => _canvas is { IsActiveAndEnabled: true };

    public void ShowRewardVideo(string placement, Action onWatched)
    {
        _canvas ??= Assets.Load<Template>("AdsDummyCanvas")!.Create<AdsDummyCanvas>(CanvasRoot.Current.AddLayer("Adverts", AdsDummyCanvas.Order));
        _canvas.ShowRewardedVideo(onWatched);
    }

    public bool GoBack()
    {
        if (!IsRewardVideoShown)
            return false;
        _canvas!.CloseRewardedVideo();
        return true;
    }
}

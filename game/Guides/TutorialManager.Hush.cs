namespace Festival.Game.Guides;

// Where nobody plays, the Hush has taken colours and music. The first song brings them back.
public sealed partial class TutorialManager
{
    /// <summary>Beyond the farthest corner of the map.</summary>
    private const float WholeMap = 160;

    /// <summary>Small enough that no colour is left in the middle, however soft the edge.</summary>
    private const float Nowhere = -10;
    private const float MusicFadeSeconds = 0.3f;

    private Tween? _waking;
    private bool _isMapHushed;

    /// <summary>The map's own music has to wait for the first musician.</summary>
    public static bool IsMapHushed => Instance._isMapHushed;

    public void HushMap()
    {
        _isMapHushed = true;
        AudioManager.MuteBGM(AudioBgmLayerId.Sim, MusicFadeSeconds);
        App.Instance.MainCamera.Light.Hush = new(0, 0, Nowhere, 1);
        SetNewsGrey(1);
    }

    /// <summary>Colour comes back from a place outwards.</summary>
    public void WakeMap(float seconds, Vector3 from = default)
    {
        if (!_isMapHushed)
            return;
        _isMapHushed = false;
        SetNewsGrey(0);
        var light = App.Instance.MainCamera.Light;
        _waking?.Kill();
        _waking = Tween.Float(Nowhere, WholeMap, seconds, radius => light.Hush = new(from.X, from.Z, radius, 1), Ease.InQuad, unscaled: true).OnComplete(() => light.Hush = default);
        if (!AudioManager.IsPlayStagePerformRun)
            AudioManager.PlayMainBGM();
    }

    /// <summary>The line that tells who plays belongs to the map, too.</summary>
    private static void SetNewsGrey(float grey)
    {
        if (TutorialUiRef.TryFind("TopInfoPage_News", out var news))
            news.Widget!.Grey = grey;
    }
}

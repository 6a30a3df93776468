using System.Collections;

namespace Festival.Game;

// What stands in the main scene beside the managers: cameras, canvases and scene services.
public sealed partial class App
{
    private const int CurtainOrder = 100_000;

    /// <summary>Almost all of them lie in one texture.</summary>
    private const string AnyIcon = "cash";

    /// <summary>Nobody can tell it from darkness, and yet what lies behind is drawn.</summary>
    private const float AlmostDark = 0.996f;

    /// <summary>As dark as the interface gets: plain black would look like a fault.</summary>
    public static readonly Color32 Darkness = Color32.Parse("#1B1230");

    public Camera MainCamera = null!;
    public ActorShadowsManager ActorShadowsManager = null!;
    public RTRecordingManager RTRecordingManager = null!;
    public IAPManager IAPManager = null!;
    public AdManager AdManager = null!;
    public FlyItemHelper FlyItemHelper = null!;

    /// <summary>Covers the whole window while a scene changes behind it. Touches go through.</summary>
    public Panel CameraFadeInOutImage { get; private set; } = null!;
    public bool IsDark => CameraFadeInOutImage is { Visible: true, Alpha: >= AlmostDark };
    public SceneObject UiRootCanvas { get; private set; } = null!;
    public SceneObject WorldUiRootCanvas { get; private set; } = null!;

    /// <summary>Covers the whole screen; done when nothing else is to be seen.</summary>
    public IEnumerator CameraFadeIn(float fadeTime, Color32 color) => Fade(0, 1, fadeTime, 0, color);

    /// <summary>Lifts the cover again.</summary>
    public IEnumerator CameraFadeOut(float fadeTime, float delay, Color32 color) => Fade(color.A / 255f, 0, fadeTime, delay, color);

    /// <summary>Lifts it for the first time, as soon as the map behind it is lit and has been drawn once: that takes longer than any later frame.</summary>
    /// <param name="delay">The shortest darkness.</param>
    private IEnumerator LiftFirstCurtain(float fadeTime, float delay)
    {
        double start = Time.UnscaledTime;
        Cover(Darkness, 1);
        Session.Current.Options.Backend.IsHurried = true;
        Sprite.Prepare(AnyIcon);
        while (!SimManager.IsMapLit)
            yield return null;
        CameraFadeInOutImage.Alpha = AlmostDark;
        yield return null;
        // The length of that frame would be missing from the fade.
        yield return null;
        Session.Current.Options.Backend.IsHurried = false;
        yield return CameraFadeOut(fadeTime, Math.Max(0, delay - (float)(Time.UnscaledTime - start)), Darkness);
    }

    /// <summary>Lends the main camera to a place to look from, which then sees only its own layers, or takes it back.</summary>
    public void SetMiniGameCamera(VirtualCamera? place, bool isActive, uint cullingMask)
    {
        if (!place.Exists())
            return;
        place.Priority = isActive ? 100 : -1000;
        if (isActive)
            MainCamera.Layers = cullingMask;
    }

    private void CreateCanvases()
    {
        UiRootCanvas = CanvasRoot.Current.Root;
        WorldUiRootCanvas = CanvasRoot.Current.AddLayer("World", 0);
        var curtain = CanvasRoot.Current.AddLayer("Curtain", CurtainOrder);
        CameraFadeInOutImage = new SceneObject("CameraFadeInOutImage").AddComponent<Panel>();
        (CameraFadeInOutImage.Style, CameraFadeInOutImage.Anchor, CameraFadeInOutImage.Touch) = ("curtain", Anchor.Fill, Touch.Pass);
        CameraFadeInOutImage.SetActive(false);
        CameraFadeInOutImage.Object.SetParent(curtain);
    }

    private IEnumerator Fade(float from, float to, float seconds, float delay, Color32 color)
    {
        var cover = Cover(color, from);
        var tween = Tween.Float(from, to, seconds, alpha => cover.Alpha = alpha, Ease.Linear, unscaled: true, delay);
        while (tween.IsPlaying)
            yield return null;
        cover.SetActive(to > 0);
    }

    private Panel Cover(Color32 color, float alpha)
    {
        var cover = CameraFadeInOutImage;
        cover.Tint = color.WithAlpha(255);
        cover.Alpha = alpha;
        cover.SetActive(true);
        return cover;
    }
}

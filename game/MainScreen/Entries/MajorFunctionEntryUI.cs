namespace Festival.Game.MainScreen;

/// <summary>One of the large entries along the lower edge; it glows under the pointer.</summary>
public abstract class MajorFunctionEntryUI : FunctionEntryUI
{
    private const float GlowSeconds = 0.2f;

    public Panel ImgSelect = null!;

    private Tween? _glow;

    public override void Init()
    {
        base.Init();
        ImgSelect.Alpha = 0;
        ImgSelect.SetActive(true);
        BtnEntry.StateChanged += OnStateChanged;
    }

    protected override void OnEnable()
    {
        _glow?.Kill();
        ImgSelect.Alpha = 0;
    }

    private void OnStateChanged(ButtonState state)
    {
        float wanted = state is ButtonState.Hover or ButtonState.Pressed ? 1 : 0;
        _glow?.Kill();
        _glow = Tween.Float(ImgSelect.Alpha, wanted, GlowSeconds, alpha => ImgSelect.Alpha = alpha, Ease.OutQuad, unscaled: true);
    }
}

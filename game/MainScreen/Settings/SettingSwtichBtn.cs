namespace Festival.Game.MainScreen;

/// <summary>A choice of a few, with a knob that slides to the chosen one.</summary>
public sealed class SettingSwtichBtn : Component
{
    private const float SlideSeconds = 0.2f;

    public List<Button> Buttons = null!;
    public Widget buttonImage = null!;

    private Tween? _slide;

    /// <summary>The player has tapped one.</summary>
    public event Action<int>? Chosen;

    /// <summary>Puts the knob there at once.</summary>
    public void SetBtnMove(int index)
    {
        if (index >= 0 && index < Buttons.Count)
            MoveTo(PlaceOf(index));
    }

    /// <summary>Slides it there.</summary>
    public void DoBtnMove(int index)
    {
        if (index < 0 || index >= Buttons.Count)
            return;
        _slide?.Kill();
        _slide = Tween.Float(buttonImage.Offset.X, PlaceOf(index), SlideSeconds, MoveTo, unscaled: true);
    }

    protected override void Awake()
    {
        for (int i = 0; i < Buttons.Count; i++)
        {
            int index = i;
            Buttons[i].Clicked += () => Chosen?.Invoke(index);
        }
    }

    private void MoveTo(float x) => buttonImage.Offset = new(x, 0);
    private float PlaceOf(int index) => Buttons[index].Bounds.Center.X - Buttons[0].Bounds.Center.X;
}

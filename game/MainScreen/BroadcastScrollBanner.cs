namespace Festival.Game.MainScreen;

/// <summary>Lets a list of texts run through its row, one behind the other, without end.</summary>
public sealed class BroadcastScrollBanner : Component
{
    /// <summary>Canvas units a second.</summary>
    public float ScrollSpeed = 90;

    public Widget HorLayout = null!;
    public Text TextFirst = null!;
    public Text TextSecond = null!;

    private List<string> _allStringNeedToDisplay = [];
    private int _currentDisplayIndex;
    private bool _isScrolling;

    /// <summary>The way until the second text stands where the first one stood.</summary>
    private float StepWidth => TextFirst.Bounds.Width + HorLayout.Gap;

    public void SetData(List<string> texts)
    {
        if (texts.Count == 0)
            return;
        Object.SetActive(true);
        (_allStringNeedToDisplay, _currentDisplayIndex) = (texts, 0);
        LoadTexts();
        HorLayout.Offset = default;
    }

    /// <summary>Nothing plays: an empty row would only cover the map.</summary>
    public void ClearText() => Object.SetActive(false);

    public void StartScroll() => _isScrolling = true;
    public void StopScroll() => _isScrolling = false;

    protected override void LateUpdate()
    {
        if (!_isScrolling || _allStringNeedToDisplay.Count == 0)
            return;
        float x = HorLayout.Offset.X, step = StepWidth;
        if (-x >= step)
        {
            x += step;
            _currentDisplayIndex = (_currentDisplayIndex + 1) % _allStringNeedToDisplay.Count;
            LoadTexts();
        }
        HorLayout.Offset = new(x - ScrollSpeed * Time.UnscaledDelta, 0);
    }

    private void LoadTexts()
    {
        TextFirst.Value = _allStringNeedToDisplay[_currentDisplayIndex];
        TextSecond.Value = _allStringNeedToDisplay[(_currentDisplayIndex + 1) % _allStringNeedToDisplay.Count];
    }
}

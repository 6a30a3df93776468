namespace Festival.Game.Crowd;

/// <summary>How far a visitor is with what he does. A tap hurries him.</summary>
public sealed class CrowdInteractionBubble : WorldUIElement
{
    public Button AccelerateButton = null!;
    public Image ProgressImage = null!;

    private bool _isQuickPassActive;

    public bool NeedAccelerate { get; set; }

    /// <summary>How many taps serve him. A guide makes more of its first one.</summary>
    public int TapsToServe { get; set; }

    public void SetProgress(float progress, bool isQuickPassActive)
    {
        ProgressImage.FillAmount = progress;
        if (isQuickPassActive == _isQuickPassActive)
            return;
        _isQuickPassActive = isQuickPassActive;
        ProgressImage.Source = isQuickPassActive ? "ringQuick" : "ringNormal";
    }

    protected override void Awake() => AccelerateButton.Clicked += OnAccelerateClick;

    protected override void OnOpenBefore()
    {
        (NeedAccelerate, TapsToServe) = (false, 1);
        ProgressImage.FillAmount = 0;
    }

    private void OnAccelerateClick()
    {
        NeedAccelerate = true;
        AudioManager.PlaySound(AudioClipName.StageInteraction);
    }
}

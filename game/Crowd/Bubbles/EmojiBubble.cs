/*
 * Holds the picture and the countdown that the emoji bubbles share.
 */
namespace Festival.Game.Crowd;

/// <summary>A feeling over somebody's head. It goes by itself.</summary>
public abstract class EmojiBubble : WorldUIElement
{
    public Image ImgEmoji = null!;

    private float _timeLeft;

    protected virtual float Step => Time.Delta;

    protected void Show(string emoji, float lastTime) => (ImgEmoji.Source, _timeLeft) = (emoji, lastTime);

    protected override void Update()
    {
        // The subtraction is skipped while closed; a time of 0 closes it at the first Update.
        if (IsOpen && (_timeLeft -= Step) <= 0)
            App.Instance.UIManager.CloseWorldUI(this);
    }
}

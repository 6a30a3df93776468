using System.Collections;

namespace Festival.Game.Crowd;

/// <summary>A feeling over somebody's head. It goes by itself.</summary>
public abstract class EmojiBubble : WorldUIElement
{
    public Image ImgEmoji = null!;

    private float _lastTime = 1.5f;

    protected void Show(string emoji, float lastTime) => (ImgEmoji.Source, _lastTime) = (emoji, lastTime);

    protected override void OnOpenAfter()
    {
        if (!GameUtility.IsApplicationQuit)
            StartRoutine(CloseLater());
    }

    private IEnumerator CloseLater()
    {
        yield return new WaitForSeconds(_lastTime);
        App.Instance.UIManager.CloseWorldUI(this);
    }
}

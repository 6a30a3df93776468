namespace Festival.Engine;

/// <summary>A window on content that is larger than itself. Goes on sliding after a swing, and springs back at the ends.</summary>
[TemplateElement("scroll")]
public class ScrollView : Panel
{
    /// <summary>The player or the game moved the content.</summary>
    public event Action? Scrolled;

    /// <summary>Scrolls sideways instead of up and down.</summary>
    public bool Sideways { get; set; }

    /// <summary>How far the content is scrolled from its start, in canvas units.</summary>
    public float Position { get; set; }

    /// <summary>The same from 0 to 1.</summary>
    public float NormalizedPosition { get; set; }

    /// <summary>How far it can be scrolled.</summary>
    public float Range { get; private set; }

    public void ScrollTo(float position, float seconds = 0, Ease ease = Ease.OutCubic)
    {
        Position = position;
        Scrolled?.Invoke();
    }

    /// <summary>Scrolls just so far that the whole widget shows.</summary>
    public void ScrollTo(Widget widget, float seconds = 0) { }
}

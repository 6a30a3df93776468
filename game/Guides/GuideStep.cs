using System.Collections;

namespace Festival.Game.Guides;

/// <summary>One thing that a guide shows, says or waits for. It keeps nothing between two runs.</summary>
public abstract class GuideStep
{
    /// <summary>How long something may be missing that a step needs. Then the guide gives up, and the player plays on.</summary>
    internal const double Patience = 4;

    /// <summary>For whoever edits the steps.</summary>
    public string Comment = "";

    /// <summary>The step is over when this ends.</summary>
    public abstract IEnumerator Run(TutorialManager guides);
}

/// <summary>A step that is over as soon as it has begun.</summary>
public abstract class InstantGuideStep : GuideStep
{
    public sealed override IEnumerator Run(TutorialManager guides)
    {
        Do(guides);
        yield break;
    }

    protected abstract void Do(TutorialManager guides);
}

namespace Festival.Game.Presentation;

/// <summary>What comes and goes with an animation: pages, and elements that stand over the map.</summary>
public abstract class UIObject : Component
{
    /// <summary>An animation that was stopped on its way counts as over when this much more time has passed.</summary>
    private const float Patience = 0.5f;

    /// <summary>Motions of the theme.</summary>
    [TemplateName("open"), ContentName("motion")] public string? OpenAnimName;
    [TemplateName("close"), ContentName("motion")] public string? CloseAnimName;

    /// <summary>Animations that the template brings itself, instead of a motion.</summary>
    public Sequence? InSequence;
    public Sequence? OutSequence;

    private CancellationTokenSource? _animation;
    private bool _isAnimating;

    /// <summary>Active, but the player sees nothing of it yet.</summary>
    protected virtual void OnOpenBefore() { }

    /// <summary>Fully open. Never called when it is closed or opened again on the way.</summary>
    protected virtual void OnOpenAfter() { }

    protected virtual void OnCloseBefore() { }

    /// <summary>Gone, and no longer active.</summary>
    protected virtual void OnCloseAfter() { }

    protected virtual Task OpenAnim(CancellationToken cancel) => Play(InSequence ??= Make(OpenAnimName), isClosing: false, cancel);
    protected virtual Task CloseAnim(CancellationToken cancel) => Play(OutSequence ??= Make(CloseAnimName), isClosing: true, cancel);

    internal void RunOpenBefore() => OnOpenBefore();
    internal void RunOpenAfter() => OnOpenAfter();
    internal void RunCloseBefore() => RunGuarded(static element => element.OnCloseBefore(), nameof(OnCloseBefore));
    internal void RunCloseAfter() => RunGuarded(static element => element.OnCloseAfter(), nameof(OnCloseAfter));

    /// <summary>Ends what it is still doing: each opening and closing takes the place of the one before.</summary>
    internal CancellationToken Supersede()
    {
        if (_animation == null || _isAnimating)
        {
            _animation?.Cancel();
            _animation = new CancellationTokenSource();
        }
        return _animation.Token;
    }

    /// <returns>Whether it got to the end without being superseded. An animation that fails is over.</returns>
    internal async Task<bool> Animate(bool isClosing, CancellationToken cancel)
    {
        _isAnimating = true;
        try
        {
            await (isClosing ? CloseAnim(cancel) : OpenAnim(cancel));
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error($"The animation of {Object.Path} failed.", error);
        }
        catch (OperationCanceledException)
        {
        }
        if (cancel.IsCancellationRequested)
            return false;
        _isAnimating = false;
        return true;
    }

    // Closing goes on whatever happens in its hooks: a page that cannot close locks the game.
    private void RunGuarded(Action<UIObject> hook, string name)
    {
        try
        {
            hook(this);
        }
        catch (Exception error)
        {
            Log.Error($"{GetType().Name}.{name} failed.", error);
        }
    }

    private Sequence? Make(string? motion) => motion == null ? null : Sequence.On(Object, motion);

    private static Task Play(Sequence? sequence, bool isClosing, CancellationToken cancel) =>
        sequence == null ? Task.CompletedTask : PlayToEnd(sequence, isClosing, cancel);

    private static async Task PlayToEnd(Sequence sequence, bool isClosing, CancellationToken cancel)
    {
        var ended = new TaskCompletionSource();
        void End() => ended.TrySetResult();
        sequence.Completed += End;
        var limit = Tween.Delay(sequence.Duration + Patience, End, unscaled: true);
        await using var cancelling = cancel.Register(() => ended.TrySetCanceled(cancel));
        try
        {
            sequence.Restart();
            await ended.Task;
        }
        finally
        {
            limit.Kill();
            sequence.Completed -= End;
            // The next opening finds everything in its place.
            if (isClosing || cancel.IsCancellationRequested)
                sequence.Reset();
        }
    }
}

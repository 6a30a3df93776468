namespace Festival.Game.Framework;

/// <summary>Hears messages while its object is switched on. <see cref="SceneObjectExtensions.Listen{T}(Component, Action{T})"/> adds them.</summary>
public sealed class MessageListener : Component
{
    private readonly List<(Action Register, Action UnRegister)> _messages = [];
    private bool _isListening;

    public void Add<T>(Action<T> handler) where T : struct
    {
        _messages.Add((() => MessageSystem.Register(handler), () => MessageSystem.UnRegister(handler)));
        if (_isListening)
            MessageSystem.Register(handler);
    }

    protected override void OnEnable()
    {
        _isListening = true;
        foreach (var (register, _) in _messages)
            register();
    }

    protected override void OnDisable()
    {
        _isListening = false;
        foreach (var (_, unRegister) in _messages)
            unRegister();
    }
}

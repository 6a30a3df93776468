namespace Festival.Game.Framework;

/// <summary>
/// Tells whoever listens that something has happened, at once and in the order of registration.
/// Who is added or removed while an event is delivered counts from the next event on.
/// </summary>
public static class MessageSystem
{
    private static Dictionary<Type, Delegate?> Handlers => Session.Current.Get<State>().Handlers;

    /// <param name="handler">A method, not a lambda: only an equal handler can be taken back.</param>
    public static void Register<T>(Action<T> handler) where T : struct
    {
        Handlers.TryGetValue(typeof(T), out var known);
        Handlers[typeof(T)] = Delegate.Combine(known, handler);
    }

    /// <summary>Takes back the latest registration of this handler.</summary>
    public static void UnRegister<T>(Action<T> handler) where T : struct
    {
        if (Handlers.TryGetValue(typeof(T), out var known))
            Handlers[typeof(T)] = Delegate.Remove(known, handler);
    }

    public static void Send<T>(T message) where T : struct
    {
        if (!Handlers.TryGetValue(typeof(T), out var known) || known == null)
            return;
        foreach (var handler in Delegate.EnumerateInvocationList((Action<T>)known))
        {
            try
            {
                handler(message);
            }
            catch (Exception error)
            {
                Log.Error($"{handler.Method.DeclaringType?.Name}.{handler.Method.Name} failed on {message}.", error);
            }
        }
    }

    /// <summary>Delivers what <see cref="MergeMessageSystem{T}"/> has gathered; the application does so at the end of each frame.</summary>
    public static void PushAllMergeMessage()
    {
        var queues = MergeQueues;
        for (int i = 0; i < queues.Count; i++)
            queues[i]();
    }

    public static void Clear() => Handlers.Clear();

    /// <summary>Everybody who listens to anything.</summary>
    public static IEnumerable<Delegate> Listeners => Handlers.Values.SelectMany(static known => known?.GetInvocationList() ?? []);

    internal static List<Action> MergeQueues => Session.Current.Get<State>().MergeQueues;

    private sealed class State
    {
        public readonly Dictionary<Type, Delegate?> Handlers = [];
        public readonly List<Action> MergeQueues = [];
    }
}

namespace Festival.Game.Framework;

/// <summary>For events that may come many times in a frame: equal ones are delivered once, at its end.</summary>
public static class MergeMessageSystem<T> where T : struct, IEquatable<T>
{
    public static void Send(T newMessage)
    {
        var queue = Session.Current.Get<Queue>();
        if (queue.Messages.Contains(newMessage))
            return;
        queue.Messages.Add(newMessage);
        if (queue.IsKnown)
            return;
        queue.IsKnown = true;
        MessageSystem.MergeQueues.Add(queue.Push);
    }

    private sealed class Queue
    {
        public readonly List<T> Messages = [];
        public bool IsKnown;

        public void Push()
        {
            // Handlers may add to the queue that is being delivered.
            for (int i = 0; i < Messages.Count; i++)
                MessageSystem.Send(Messages[i]);
            Messages.Clear();
        }
    }
}

namespace Festival.Engine;

public static class TaskExtensions
{
    /// <summary>Lets a task run on its own: cancelling it is silent, any other failure is logged.</summary>
    public static void Forget(this Task task)
    {
        if (!task.IsCompletedSuccessfully)
            Watch(task);
    }

    private static async void Watch(Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception error)
        {
            Log.Error("A background task failed.", error);
        }
    }
}

namespace Engine;

/// <summary>Keeps the fault of one object from ending the frame of all others.</summary>
internal static class Guard
{
    public static void Run<T>(T target, Action<T> call)
        where T : notnull
    {
        try
        {
            call(target);
        }
        catch (Exception error)
        {
            Log.ErrorOnce($"{target.GetType().Name} failed", error);
        }
    }
}

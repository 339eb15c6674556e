using UI.Message;
namespace ScreenNavigator;

/// <summary>A layer that creates views and calls their lifecycle methods. It ignores input during transitions.</summary>
public abstract class ViewContainer : Box
{
    private int runningTransitions;

    /// <summary>Calls a lifecycle method of a view. Exceptions are logged, so that other views get their calls.</summary>
    protected static void CallLifecycle<T>(T? view, Action<T> method)
        where T : View
    {
        if (view is not { IsAlive: true })
        {
            return;
        }

        try
        {
            method(view);
        }
        catch (Exception error)
        {
            Log.Error($"A lifecycle method of {view.Name} failed", error);
        }
    }

    /// <summary>Creates a view, which is invisible at first.</summary>
    protected T Make<T>(Enum key, object[] args)
        where T : View
    {
        try
        {
            var view = (T)Views.Make(key);
            view.Args = args;
            view.Alpha = 0;
            return Add(view);
        }
        catch (Exception error)
        {
            WorldMessenger.Pub(new ViewFailedMessage(key));
            throw new ViewException(key, error);
        }
    }

    /// <summary>Counts the running transitions. The layer takes no input until all of them have ended.</summary>
    protected void CountTransition(bool begins)
    {
        runningTransitions += begins ? 1 : -1;
        Interactable = runningTransitions == 0;
    }
}

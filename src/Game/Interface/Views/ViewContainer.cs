using UI.Message;
namespace ScreenNavigator;

/// <summary>A layer that holds views: it makes them, tells them what happens, and is locked while they move.</summary>
public abstract class ViewContainer : Box
{
    private int moving;

    /// <summary>Tells a view something. Its fault must not keep others from hearing theirs.</summary>
    protected static void Tell<T>(T? view, Action<T> hook)
        where T : View
    {
        if (view is not { IsAlive: true })
        {
            return;
        }

        try
        {
            hook(view);
        }
        catch (Exception error)
        {
            Log.Error($"{view.Name} failed on its way", error);
        }
    }

    /// <summary>Makes a view. It is there, but not yet to be seen.</summary>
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

    /// <summary>Locks this layer to touches until as many ways have ended as began.</summary>
    protected void Lock(bool begins)
    {
        moving += begins ? 1 : -1;
        Interactable = moving == 0;
    }
}

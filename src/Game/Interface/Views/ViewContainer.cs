using UI.Message;
namespace ScreenNavigator;

/// <summary>A layer of views. It creates them, calls their methods, and takes no touches while they move.</summary>
public abstract class ViewContainer : Box
{
    private int moving;

    /// <summary>Calls a method of a view. If that throws, the other views still get their calls.</summary>
    protected static void Notify<T>(T? view, Action<T> hook)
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

    /// <summary>Counts the views that are moving. The layer takes no touches until all have arrived.</summary>
    protected void Lock(bool begins)
    {
        moving += begins ? 1 : -1;
        Interactable = moving == 0;
    }
}

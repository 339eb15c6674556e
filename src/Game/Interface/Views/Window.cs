namespace ScreenNavigator;

/// <summary>A view in a stack: others may open above it, and it comes to the top again when they close.</summary>
public abstract class Window : View
{
    /// <summary>Called before the window appears.</summary>
    public virtual void WillPushEnter()
    {
    }

    /// <summary>Called after the window has appeared.</summary>
    public virtual void DidPushEnter()
    {
    }

    /// <summary>Called before another window opens above this one.</summary>
    public virtual void WillPushExit()
    {
    }

    /// <summary>Called after another window has opened above this one.</summary>
    public virtual void DidPushExit()
    {
    }

    /// <summary>Called before the window above this one closes.</summary>
    public virtual void WillPopEnter()
    {
    }

    /// <summary>Called after the window above this one has closed.</summary>
    public virtual void DidPopEnter()
    {
    }

    /// <summary>Called before the window closes.</summary>
    public virtual void WillPopExit()
    {
    }

    /// <summary>Called after the window has closed. Actions from its opener are called here.</summary>
    public virtual void DidPopExit()
    {
    }
}

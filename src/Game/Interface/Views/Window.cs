namespace ScreenNavigator;

/// <summary>
/// The base class of screens and modals, which lie in a stack: others may open above one, and it is the uppermost again
/// when they close.
/// </summary>
public abstract class Window : View
{
    /// <summary>Called before the view appears.</summary>
    public virtual void WillPushEnter()
    {
    }

    /// <summary>Called after the view has appeared.</summary>
    public virtual void DidPushEnter()
    {
    }

    /// <summary>Called before another view opens above this one.</summary>
    public virtual void WillPushExit()
    {
    }

    /// <summary>Called after another view has opened above this one.</summary>
    public virtual void DidPushExit()
    {
    }

    /// <summary>Called before the view above this one closes.</summary>
    public virtual void WillPopEnter()
    {
    }

    /// <summary>Called after the view above this one has closed.</summary>
    public virtual void DidPopEnter()
    {
    }

    /// <summary>Called before the view closes.</summary>
    public virtual void WillPopExit()
    {
    }

    /// <summary>Called after the view has closed. Views call the actions of their opener here.</summary>
    public virtual void DidPopExit()
    {
    }
}

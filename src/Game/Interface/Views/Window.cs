namespace ScreenNavigator;

/// <summary>A view in a stack: others may open above it, and it comes to the top again when they close.</summary>
public abstract class Window : View
{
    /// <summary>It is about to appear.</summary>
    public virtual void WillPushEnter()
    {
    }

    /// <summary>It has appeared.</summary>
    public virtual void DidPushEnter()
    {
    }

    /// <summary>Another one is about to open above it.</summary>
    public virtual void WillPushExit()
    {
    }

    /// <summary>Another one has opened above it.</summary>
    public virtual void DidPushExit()
    {
    }

    /// <summary>The one above it is about to close.</summary>
    public virtual void WillPopEnter()
    {
    }

    /// <summary>The one above it has closed.</summary>
    public virtual void DidPopEnter()
    {
    }

    /// <summary>It is about to close.</summary>
    public virtual void WillPopExit()
    {
    }

    /// <summary>It has closed: the moment to answer whoever opened it.</summary>
    public virtual void DidPopExit()
    {
    }
}

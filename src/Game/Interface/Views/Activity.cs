namespace ScreenNavigator;

/// <summary>A view that opens and closes independently of all others.</summary>
public abstract class Activity : View
{
    public virtual void WillEnter()
    {
    }

    public virtual void DidEnter()
    {
    }

    public virtual void WillExit()
    {
    }

    public virtual void DidExit()
    {
    }
}

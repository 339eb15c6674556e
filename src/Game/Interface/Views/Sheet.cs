namespace ScreenNavigator;

/// <summary>One of several pages of which one is shown at a time. It is created once, and reused.</summary>
public abstract class Sheet : View
{
    /// <summary>Called before the sheet appears, with the arguments of this time.</summary>
    public virtual void WillEnter(object[] args)
    {
    }

    public virtual void DidEnter(object[] args)
    {
    }

    public virtual void WillExit()
    {
    }

    public virtual void DidExit()
    {
    }
}

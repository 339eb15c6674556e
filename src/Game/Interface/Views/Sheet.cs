namespace ScreenNavigator;

/// <summary>One of several pages that take each other's place. It is made once and shown again and again.</summary>
public abstract class Sheet : View
{
    /// <summary>It is about to be shown, with what was given this time.</summary>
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

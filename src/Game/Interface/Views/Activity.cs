namespace ScreenNavigator;

/// <summary>A view that comes and goes by itself, whatever others are open beside it.</summary>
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

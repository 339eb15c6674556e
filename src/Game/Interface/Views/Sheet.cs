namespace ScreenNavigator;

/// <summary>A page of a menu, which shows one sheet at a time. It is created once, and reused.</summary>
public abstract class Sheet : View
{
    /// <summary>Called with new arguments before the sheet appears, and by <see cref="SheetContainer.EnterAgain"/>.</summary>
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

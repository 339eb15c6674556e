namespace Engine;

/// <summary>A handle on a running routine or delay. The empty handle stands for none.</summary>
public readonly struct Routine
{
    private readonly Routines.Slot? slot;
    private readonly long life;

    internal Routine(Routines.Slot slot)
    {
        this.slot = slot;
        life = slot.Life;
    }

    public bool IsRunning => slot is not null && slot.Life == life;

    /// <summary>Ends it before its time; one that has ended already stays ended.</summary>
    public void Stop()
    {
        if (IsRunning)
        {
            slot!.End();
        }
    }
}

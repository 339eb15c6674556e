namespace Engine;

/// <summary>A handle to a running coroutine or timer. The default stands for none.</summary>
public readonly struct Coroutine
{
    private readonly Coroutines.Slot? slot;
    private readonly long life;

    internal Coroutine(Coroutines.Slot slot)
    {
        this.slot = slot;
        life = slot.Life;
    }

    public bool IsRunning => slot is not null && slot.Life == life;

    /// <summary>Ends the coroutine early. Does nothing if it has ended already.</summary>
    public void Stop()
    {
        if (IsRunning)
        {
            slot!.End();
        }
    }
}

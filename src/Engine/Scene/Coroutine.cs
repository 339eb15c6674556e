namespace Engine;

/// <summary>A handle to a running coroutine or timer, or by default to none.</summary>
public readonly struct Coroutine
{
    private readonly Coroutines.Slot? slot;
    private readonly long useNumber;

    internal Coroutine(Coroutines.Slot slot)
    {
        this.slot = slot;
        useNumber = slot.UseNumber;
    }

    public bool IsRunning => slot is not null && slot.UseNumber == useNumber;

    /// <summary>Ends the coroutine early. Does nothing if it has ended already.</summary>
    public void Stop()
    {
        if (IsRunning)
        {
            slot!.End();
        }
    }
}

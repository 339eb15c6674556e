namespace Engine;

/// <summary>
/// The behaviours that are called in one phase of the frame, in the order in which they were switched on.
/// </summary>
/// <param name="call">Calls a behaviour.</param>
internal sealed class CallList<T>(Action<T> call)
    where T : class
{

    // An entry whose behaviour has another ActivationId is out of date.
    private readonly List<(Behaviour Behaviour, long ActivationId, T Target)> entries = [];

    public void Add(Behaviour behaviour, long activationId)
    {
        if (behaviour is T target)
        {
            entries.Add((behaviour, activationId, target));
        }
    }

    public void Run()
    {
        var keptCount = 0;
        for (var i = 0; i < entries.Count; i++)
        {
            var entry = entries[i];
            if (entry.Behaviour.ActivationId == entry.ActivationId)
            {
                entries[keptCount++] = entry;
                Guard.Run(entry.Target, call);
            }
        }

        entries.RemoveRange(keptCount, entries.Count - keptCount);
    }
}

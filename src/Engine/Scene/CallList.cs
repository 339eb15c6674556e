namespace Engine;

/// <summary>
/// The behaviours that are called in one phase of the frame, in the order in which they were switched on.
/// </summary>
/// <param name="call">Calls a behaviour.</param>
internal sealed class CallList<T>(Action<T> call)
    where T : class
{

    // An entry whose behaviour has another ActivationId is out of date.
    private readonly List<(Behaviour Behaviour, long ActivationId, T Target)> members = [];

    public void Add(Behaviour behaviour, long activationId)
    {
        if (behaviour is T target)
        {
            members.Add((behaviour, activationId, target));
        }
    }

    public void Run()
    {
        var kept = 0;
        for (var i = 0; i < members.Count; i++)
        {
            var member = members[i];
            if (member.Behaviour.ActivationId == member.ActivationId)
            {
                members[kept++] = member;
                Guard.Run(member.Target, call);
            }
        }

        members.RemoveRange(kept, members.Count - kept);
    }
}

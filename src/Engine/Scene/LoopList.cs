namespace Engine;

/// <summary>Those whom one phase of the frame calls, in the order in which they were enabled.</summary>
internal sealed class LoopList<T>(Action<T> call)
    where T : class
{
    private readonly List<(Behaviour Who, T Target)> members = [];

    public void Add(Behaviour who, T target)
    {
        // Someone switched off and on between two frames is still in the list and keeps the place.
        foreach (var member in members)
        {
            if (member.Who == who)
            {
                return;
            }
        }

        members.Add((who, target));
    }

    public void Run()
    {
        var kept = 0;
        for (var i = 0; i < members.Count; i++)
        {
            var member = members[i];
            if (!member.Who.IsEnabled)
            {
                continue;
            }

            members[kept++] = member;
            Guard.Run(member.Target, call);
        }

        members.RemoveRange(kept, members.Count - kept);
    }
}

namespace Engine;

/// <summary>The behaviours that one phase of the frame calls, in the order in which they were switched on.</summary>
internal sealed class LoopList<T>(Action<T> call)
    where T : class
{
    private readonly List<(Behaviour Who, long Life, T Target)> members = [];

    public void Add(Behaviour who, long life)
    {
        if (who is T target)
        {
            members.Add((who, life, target));
        }
    }

    public void Run()
    {
        var kept = 0;
        for (var i = 0; i < members.Count; i++)
        {
            var member = members[i];
            if (member.Who.ActivationId == member.Life)
            {
                members[kept++] = member;
                Guard.Run(member.Target, call);
            }
        }

        members.RemoveRange(kept, members.Count - kept);
    }
}

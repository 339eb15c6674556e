namespace ScreenNavigator;

/// <summary>Activities side by side, each at most once, the latest above the others.</summary>
public sealed class ActivityContainer : ViewContainer
{
    private readonly List<(ActivityType Key, Activity Activity, Task HasCome)> shown = [];

    /// <summary>How many activities are shown.</summary>
    public int Count => shown.Count;

    /// <summary>The key of the uppermost activity.</summary>
    public ActivityType? CurrentKey => shown.Count > 0 ? shown[^1].Key : null;

    /// <summary>The activity under a key, if it is shown.</summary>
    public Activity? Find(ActivityType type)
    {
        // A plain loop, as some ask in each frame.
        foreach (var (key, activity, _) in shown)
        {
            if (key == type)
            {
                return activity;
            }
        }

        return null;
    }

    /// <summary>Shows an activity, unless it is shown already. Ends when it has come.</summary>
    public async Task Show(ActivityType type, bool playAnimation = true, params object[] args)
    {
        if (Find(type) is not null)
        {
            return;
        }

        Lock(true);
        try
        {
            var activity = Make<Activity>(type, args);
            var hasCome = new TaskCompletionSource();
            shown.Add((type, activity, hasCome.Task));
            Tell(activity, coming => coming.Initialize(args));
            Tell(activity, static coming => coming.WillEnter());
            await activity.Come(playAnimation);
            Tell(activity, static come => come.DidEnter());
            hasCome.SetResult();
        }
        finally
        {
            Lock(false);
        }
    }

    /// <summary>Hides an activity. Ends when it has gone; without animation that is at once.</summary>
    public async Task Hide(ActivityType type, bool playAnimation = true)
    {
        var index = shown.FindIndex(entry => entry.Key == type);
        if (index < 0)
        {
            return;
        }

        var (_, activity, hasCome) = shown[index];
        shown.RemoveAt(index);
        Lock(true);
        if (playAnimation)
        {
            await hasCome;
        }

        Tell(activity, static going => going.WillExit());
        await activity.Go(playAnimation);
        Tell(activity, static gone => gone.DidExit());
        activity.Destroy();
        Lock(false);
    }
}

namespace ScreenNavigator;

/// <summary>A layer of activities. Each is shown at most once, the latest above the others.</summary>
public sealed class ActivityContainer : ViewContainer
{
    private readonly List<(ActivityType Key, Activity Activity, Task Appeared)> openActivities = [];

    public int Count => openActivities.Count;

    /// <summary>The key of the uppermost activity.</summary>
    public ActivityType? CurrentKey => openActivities.Count > 0 ? openActivities[^1].Key : null;

    /// <summary>Returns the activity with a key, or null if it is not shown.</summary>
    public Activity? Find(ActivityType type)
    {
        // A plain loop, which allocates nothing: some callers ask in each frame.
        foreach (var (key, activity, _) in openActivities)
        {
            if (key == type)
            {
                return activity;
            }
        }

        return null;
    }

    /// <summary>Shows an activity, unless it is shown already. The task ends when it has appeared.</summary>
    public async Task Show(ActivityType type, bool playAnimation = true, params object[] args)
    {
        if (Find(type) is not null)
        {
            return;
        }

        CountTransition(true);
        try
        {
            var activity = Make<Activity>(type, args);
            var appeared = new TaskCompletionSource();
            openActivities.Add((type, activity, appeared.Task));
            CallLifecycle(activity, view => view.Initialize(args));
            CallLifecycle(activity, static view => view.WillEnter());
            await activity.Appear(playAnimation);
            CallLifecycle(activity, static view => view.DidEnter());
            appeared.SetResult();
        }
        finally
        {
            CountTransition(false);
        }
    }

    /// <summary>Hides an activity. The task ends when it has disappeared; without animation that is at once.</summary>
    public async Task Hide(ActivityType type, bool playAnimation = true)
    {
        var index = openActivities.FindIndex(entry => entry.Key == type);
        if (index < 0)
        {
            return;
        }

        var (_, activity, appeared) = openActivities[index];
        openActivities.RemoveAt(index);
        CountTransition(true);
        if (playAnimation)
        {
            await appeared;
        }

        CallLifecycle(activity, static view => view.WillExit());
        await activity.Disappear(playAnimation);
        CallLifecycle(activity, static view => view.DidExit());
        activity.Destroy();
        CountTransition(false);
    }
}

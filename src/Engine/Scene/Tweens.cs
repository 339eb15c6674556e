namespace Engine;

/// <summary>All running animations of a scene.</summary>
internal sealed class Tweens(Clock clock)
{
    private readonly List<TweenRun> runningTweens = [];
    private readonly Stack<TweenRun> unusedRuns = [];
    private long lastUseNumber;

    public Tween Start(SceneObject target)
    {
        var run = unusedRuns.Count > 0 ? unusedRuns.Pop() : new TweenRun(clock);
        run.Start(++lastUseNumber, target);
        runningTweens.Add(run);
        return new Tween(run);
    }

    /// <summary>Ends other animations that change the same property of the same object.</summary>
    public void StopOthers(TweenRun except, SceneObject target, TweenKind kind)
    {
        if (kind is TweenKind.Delay or TweenKind.Number)
        {
            return;
        }

        foreach (var run in runningTweens)
        {
            if (run != except && run.IsChanging(target, kind))
            {
                run.IsStopped = true;
            }
        }
    }

    public void Run()
    {
        // Animations that callbacks add wait for the next frame.
        var count = runningTweens.Count;
        var keptCount = 0;
        for (var i = 0; i < count; i++)
        {
            var run = runningTweens[i];
            if (Advance(run))
            {
                runningTweens[keptCount++] = run;
                continue;
            }

            // The run is cleared before the callback. Code that awaits the tween again there would otherwise wait for
            // ever.
            var callback = run.Ended;
            run.Clear();
            if (callback is not null)
            {
                Guard.Run(callback, static call => call());
            }

            unusedRuns.Push(run);
        }

        runningTweens.RemoveRange(keptCount, count - keptCount);
    }

    private bool Advance(TweenRun run)
    {
        try
        {
            return run.Advance(this);
        }
        catch (Exception error)
        {
            Log.ErrorOnce("An animation failed", error);
            return false;
        }
    }
}

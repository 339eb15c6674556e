namespace ScreenNavigator;

/// <summary>A stack of windows. One comes or goes at a time; whoever asks meanwhile is not heard.</summary>
public abstract class WindowContainer<TKey, TWindow> : ViewContainer
    where TKey : struct, Enum
    where TWindow : Window
{
    private readonly List<(TKey Key, TWindow Window)> stack = [];
    private long began;

    /// <summary>Whether a window is coming or going.</summary>
    public bool IsInTransition { get; private set; }

    /// <summary>Whether one was already coming or going when this frame began: who taps now taps too early.</summary>
    public bool IsTooEarly => IsInTransition && began < Clock.Frame;

    /// <summary>How many windows stand here. One that is still coming does not count yet.</summary>
    public int Count => stack.Count;

    /// <summary>The uppermost window.</summary>
    public TWindow? Current => stack.Count > 0 ? stack[^1].Window : null;

    /// <summary>The key of the uppermost window.</summary>
    public TKey? CurrentKey => stack.Count > 0 ? stack[^1].Key : null;

    /// <summary>Closes the uppermost window. Ends when it has gone; without animation that is at once.</summary>
    public Task Pop(bool playAnimation = true) =>
        Current is { } top && !IsInTransition ? Close(top, playAnimation) : Task.CompletedTask;

    /// <summary>Closes one window, wherever it stands, as soon as nothing else moves.</summary>
    public async Task Remove(TWindow window, bool playAnimation = true)
    {
        await Settled();
        if (stack.Exists(entry => entry.Window == window))
        {
            await Close(window, playAnimation);
        }
    }

    /// <summary>Closes all windows that stand here now, one after another from the top.</summary>
    public async Task Clear()
    {
        foreach (var (_, window) in stack.ToArray().Reverse())
        {
            await Remove(window, playAnimation: false);
        }
    }

    /// <summary>Ends when no window is coming or going.</summary>
    public async Task Settled()
    {
        // Others wait too, and one of them may have begun something new.
        while (IsInTransition)
        {
            await GameTask.Until(() => !IsInTransition);
        }
    }

    /// <summary>Opens a window above the others. Ends when it has come.</summary>
    protected async Task Open(TKey key, bool playAnimation, object[] args, Action<TWindow>? prepare = null)
    {
        if (IsInTransition)
        {
            return;
        }

        Begin();
        try
        {
            var window = Make<TWindow>(key, args);
            prepare?.Invoke(window);
            var below = Current;
            Tell(window, coming => coming.Initialize(args));
            Tell(below, static covered => covered.WillPushExit());
            Tell(window, static coming => coming.WillPushEnter());
            await Task.WhenAll(Cover(below, playAnimation), window.Come(playAnimation));
            stack.Add((key, window));
            IsInTransition = false;
            Tell(below, static covered => covered.DidPushExit());
            Tell(window, static coming => coming.DidPushEnter());
        }
        catch (ViewException)
        {
            IsInTransition = false;
            throw;
        }
        finally
        {
            Lock(false);
        }
    }

    /// <summary>What a window does when another one comes above it.</summary>
    protected virtual Task Cover(TWindow? window, bool playAnimation) => Task.CompletedTask;

    /// <summary>What a window does when the one above it goes.</summary>
    protected virtual Task Uncover(TWindow? window, bool playAnimation) => Task.CompletedTask;

    private async Task Close(TWindow window, bool playAnimation)
    {
        Begin();
        var below = window == Current && stack.Count > 1 ? stack[^2].Window : null;
        Tell(window, static going => going.WillPopExit());
        Tell(below, static uncovered => uncovered.WillPopEnter());
        await Task.WhenAll(window.Go(playAnimation), Uncover(below, playAnimation));
        stack.RemoveAll(entry => entry.Window == window);
        IsInTransition = false;
        Tell(window, static going => going.DidPopExit());
        Tell(below, static uncovered => uncovered.DidPopEnter());
        window.Destroy();
        Lock(false);
    }

    private void Begin()
    {
        IsInTransition = true;
        began = Clock.Frame;
        Lock(true);
    }
}

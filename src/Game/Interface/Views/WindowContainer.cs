namespace ScreenNavigator;

/// <summary>
/// A stack of windows. One at a time opens or closes. Meanwhile <see cref="Open"/> and <see cref="Pop"/> do nothing,
/// and <see cref="Remove"/> waits.
/// </summary>
public abstract class WindowContainer<TKey, TWindow> : ViewContainer
    where TKey : struct, Enum
    where TWindow : Window
{
    private readonly List<(TKey Key, TWindow Window)> stack = [];
    private long began;

    /// <summary>Whether a window is opening or closing.</summary>
    public bool IsInTransition { get; private set; }

    /// <summary>Whether one was already opening or closing when this frame began: a tap now came too early.</summary>
    public bool IsTooEarly => IsInTransition && began < Clock.Frame;

    /// <summary>The number of open windows. One that is still opening does not count yet.</summary>
    public int Count => stack.Count;

    /// <summary>The uppermost window.</summary>
    public TWindow? Current => stack.Count > 0 ? stack[^1].Window : null;

    /// <summary>The key of the uppermost window.</summary>
    public TKey? CurrentKey => stack.Count > 0 ? stack[^1].Key : null;

    /// <summary>Closes the uppermost window. The task ends when it's gone; without animation that is at once.</summary>
    public Task Pop(bool playAnimation = true) =>
        Current is { } top && !IsInTransition ? Close(top, playAnimation) : Task.CompletedTask;

    /// <summary>Closes a window anywhere in the stack, once no other is opening or closing.</summary>
    public async Task Remove(TWindow window, bool playAnimation = true)
    {
        await WaitForTransition();
        if (stack.Exists(entry => entry.Window == window))
        {
            await Close(window, playAnimation);
        }
    }

    /// <summary>Closes all windows that are open now, one after another from the top.</summary>
    public async Task Clear()
    {
        foreach (var (_, window) in stack.ToArray().Reverse())
        {
            await Remove(window, playAnimation: false);
        }
    }

    /// <summary>Returns a task that ends when no window is opening or closing.</summary>
    public async Task WaitForTransition()
    {
        // Others may wait, too, and may have opened or closed something again.
        while (IsInTransition)
        {
            await GameTask.Until(() => !IsInTransition);
        }
    }

    /// <summary>Opens a window above the others. The task ends when it has appeared.</summary>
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
            Notify(window, view => view.Initialize(args));
            Notify(below, static covered => covered.WillPushExit());
            Notify(window, static view => view.WillPushEnter());
            await Task.WhenAll(Cover(below, playAnimation), window.Appear(playAnimation));
            stack.Add((key, window));
            IsInTransition = false;
            Notify(below, static covered => covered.DidPushExit());
            Notify(window, static view => view.DidPushEnter());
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

    /// <summary>Called for a window when another one opens above it.</summary>
    protected virtual Task Cover(TWindow? window, bool playAnimation) => Task.CompletedTask;

    /// <summary>Called for a window when the one above it closes.</summary>
    protected virtual Task Uncover(TWindow? window, bool playAnimation) => Task.CompletedTask;

    private async Task Close(TWindow window, bool playAnimation)
    {
        Begin();
        var below = window == Current && stack.Count > 1 ? stack[^2].Window : null;
        Notify(window, static view => view.WillPopExit());
        Notify(below, static uncovered => uncovered.WillPopEnter());
        await Task.WhenAll(window.Disappear(playAnimation), Uncover(below, playAnimation));
        stack.RemoveAll(entry => entry.Window == window);
        IsInTransition = false;
        Notify(window, static view => view.DidPopExit());
        Notify(below, static uncovered => uncovered.DidPopEnter());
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

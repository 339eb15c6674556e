namespace ScreenNavigator;

/// <summary>
/// A stack of screens or of modals. One view at a time opens or closes. Meanwhile <see cref="Open"/> and
/// <see cref="Pop"/> do nothing, and <see cref="Remove"/> waits.
/// </summary>
public abstract class WindowContainer<TKey, TView> : ViewContainer
    where TKey : struct, Enum
    where TView : Window
{
    private readonly List<(TKey Key, TView View)> stack = [];
    private long transitionFrame;

    /// <summary>Whether a view is opening or closing.</summary>
    public bool IsInTransition { get; private set; }

    /// <summary>Whether a transition was already running when this frame began, so that a click is ignored.</summary>
    public bool IgnoresClicks => IsInTransition && transitionFrame < Clock.Frame;

    /// <summary>The number of open views. One that is still opening does not count yet.</summary>
    public int Count => stack.Count;

    /// <summary>The uppermost view.</summary>
    public TView? Current => stack.Count > 0 ? stack[^1].View : null;

    /// <summary>The key of the uppermost view.</summary>
    public TKey? CurrentKey => stack.Count > 0 ? stack[^1].Key : null;

    /// <summary>Closes the uppermost view. The task ends when it's gone; without animation that is at once.</summary>
    public Task Pop(bool playAnimation = true) =>
        Current is { } top && !IsInTransition ? Close(top, playAnimation) : Task.CompletedTask;

    /// <summary>Closes a view anywhere in the stack, once no other is opening or closing.</summary>
    public async Task Remove(TView view, bool playAnimation = true)
    {
        await WaitForTransition();
        if (stack.Exists(entry => entry.View == view))
        {
            await Close(view, playAnimation);
        }
    }

    /// <summary>Closes all views that are open now, one after another from the top.</summary>
    public async Task Clear()
    {
        foreach (var (_, view) in stack.ToArray().Reverse())
        {
            await Remove(view, playAnimation: false);
        }
    }

    /// <summary>Returns a task that ends when no view is opening or closing.</summary>
    public async Task WaitForTransition()
    {
        // Another caller may also have waited, and started the next transition.
        while (IsInTransition)
        {
            await GameTask.Until(() => !IsInTransition);
        }
    }

    /// <summary>Opens a view above the others. The task ends when it has appeared.</summary>
    protected async Task Open(TKey key, bool playAnimation, object[] args, Action<TView>? prepare = null)
    {
        if (IsInTransition)
        {
            return;
        }

        BeginTransition();
        try
        {
            var openedView = Make<TView>(key, args);
            prepare?.Invoke(openedView);
            var viewBelow = Current;
            CallLifecycle(openedView, view => view.Initialize(args));
            CallLifecycle(viewBelow, static view => view.WillPushExit());
            CallLifecycle(openedView, static view => view.WillPushEnter());
            await Task.WhenAll(Cover(viewBelow, playAnimation), openedView.Appear(playAnimation));
            stack.Add((key, openedView));
            IsInTransition = false;
            CallLifecycle(viewBelow, static view => view.DidPushExit());
            CallLifecycle(openedView, static view => view.DidPushEnter());
        }
        catch (ViewException)
        {
            IsInTransition = false;
            throw;
        }
        finally
        {
            CountTransition(false);
        }
    }

    /// <summary>Called with the uppermost view when another one opens above it.</summary>
    protected virtual Task Cover(TView? view, bool playAnimation) => Task.CompletedTask;

    /// <summary>Called with the view below the uppermost one when that closes.</summary>
    protected virtual Task Uncover(TView? view, bool playAnimation) => Task.CompletedTask;

    private async Task Close(TView closedView, bool playAnimation)
    {
        BeginTransition();
        var viewBelow = closedView == Current && stack.Count > 1 ? stack[^2].View : null;
        CallLifecycle(closedView, static view => view.WillPopExit());
        CallLifecycle(viewBelow, static view => view.WillPopEnter());
        await Task.WhenAll(closedView.Disappear(playAnimation), Uncover(viewBelow, playAnimation));
        stack.RemoveAll(entry => entry.View == closedView);
        IsInTransition = false;
        CallLifecycle(closedView, static view => view.DidPopExit());
        CallLifecycle(viewBelow, static view => view.DidPopEnter());
        closedView.Destroy();
        CountTransition(false);
    }

    private void BeginTransition()
    {
        IsInTransition = true;
        transitionFrame = Clock.Frame;
        CountTransition(true);
    }
}

using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;

namespace Engine;

/// <summary>Runs continuations of awaited work on the game's thread, once in each frame and in order.</summary>
public sealed class FrameContext : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> postedWork = new();
    private readonly Thread thread = Thread.CurrentThread;

    public override void Post(SendOrPostCallback d, object? state) => postedWork.Enqueue((d, state));

    /// <summary>Runs work on the game's thread and waits for it. An exception is rethrown to the caller.</summary>
    public override void Send(SendOrPostCallback d, object? state)
    {
        if (Thread.CurrentThread == thread)
        {
            d(state);
            return;
        }

        using var done = new ManualResetEventSlim();
        ExceptionDispatchInfo? failure = null;
        Post(_ =>
        {
            try
            {
                d(state);
            }
            catch (Exception error)
            {
                failure = ExceptionDispatchInfo.Capture(error);
            }
            finally
            {
                done.Set();
            }
        }, null);
        done.Wait();
        failure?.Throw();
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>
    /// Runs the work that was posted before this call. Work that is posted meanwhile runs in the next call.
    /// </summary>
    internal void Run()
    {
        for (var remaining = postedWork.Count; remaining > 0 && postedWork.TryDequeue(out var work); remaining--)
        {
            try
            {
                work.Call(work.State);
            }
            catch (Exception error)
            {
                Log.Error("A continuation of awaited work failed", error);
            }
        }
    }
}

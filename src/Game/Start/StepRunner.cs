namespace Start;

/// <summary>Does steps of the start, so that none can hold it up without a word.</summary>
public static class StepRunner
{
    /// <summary>Ends when the step is done, or when the game goes on without it.</summary>
    /// <param name="step">The step.</param>
    /// <param name="work">What it does already, if it has begun.</param>
    public static async Task Do(StartStep step, Task? work = null)
    {
        while (true)
        {
            // One that took too long may still be at it, and never runs twice at a time.
            work ??= Begin(step);
            if (await IsDone(step, work) || step.IsOptional)
            {
                return;
            }

            await AskToRetry(step.Question);
            work = work.IsCompleted ? null : work;
        }
    }

    /// <summary>Begins a step. Whatever it throws comes with the task.</summary>
    public static async Task Begin(StartStep step) => await step.Run();

    private static async Task<bool> IsDone(StartStep step, Task work)
    {
        if (!await work.Within(step.Seconds))
        {
            if (step.IsOptional)
            {
                work.Forget();
            }

            if (step.Seconds > 0)
            {
                Log.Warning($"[START] {step.Name} takes too long");
            }

            return false;
        }

        try
        {
            await work;
            return true;
        }
        catch (Exception error) when (error is not OperationCanceledException || !Game.Current.WantsToQuit)
        {
            Log.Error($"[START] {step.Name} failed", error);
            return false;
        }
    }

    /// <summary>Ends when the player has read that something failed, however they close that.</summary>
    private static async Task AskToRetry(string question)
    {
        var answered = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        await UIService.OpenModalPopupConfirm(
            answered.SetResult,
            Text(question),
            onClickNo: answered.SetResult,
            haveNoButton: false,
            aboveActivities: true);
        await answered.Task;
    }
}

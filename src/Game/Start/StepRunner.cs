namespace Start;

/// <summary>Runs the steps of the start, with timeouts and retries.</summary>
public static class StepRunner
{
    /// <summary>Runs a step. The task ends when the step is done, or when it has failed and is optional.</summary>
    /// <param name="step">The step.</param>
    /// <param name="work">The task of the step, if it has already begun.</param>
    public static async Task Run(StartStep step, Task? work = null)
    {
        while (true)
        {
            // A step that has timed out may still be running. In that case this waits again, and does not start the step
            // a second time.
            work ??= Begin(step);
            if (await Succeeds(step, work) || step.IsOptional)
            {
                return;
            }

            await AskToRetry(step.FailureMessage);
            work = work.IsCompleted ? null : work;
        }
    }

    /// <summary>Begins a step. Exceptions are stored in the task, even if the step throws at once.</summary>
    public static async Task Begin(StartStep step) => await step.Run();

    private static async Task<bool> Succeeds(StartStep step, Task work)
    {
        if (!await work.EndsWithin(step.Timeout))
        {
            if (step.IsOptional)
            {
                work.Forget();
            }

            if (step.Timeout > 0)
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

    /// <summary>Shows an error message. The task ends when the player has closed it.</summary>
    private static async Task AskToRetry(string message)
    {
        var messageClosed = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        await UIService.OpenModalPopupConfirm(
            messageClosed.SetResult,
            Text(message),
            onClickNo: messageClosed.SetResult,
            haveNoButton: false,
            aboveActivities: true);
        await messageClosed.Task;
    }
}

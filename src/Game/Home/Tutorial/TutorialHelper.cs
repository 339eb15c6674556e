namespace Tutorial;

/// <summary>Lets tutorials speak.</summary>
public static class TutorialHelper
{
    /// <summary>Says something until the player taps. While another one is read it waits. Ends when it is shown.</summary>
    /// <param name="content">What is said.</param>
    /// <param name="closeAction">Called when it has gone; it may say the next thing.</param>
    /// <param name="backgroundAlpha">How dark it gets around it.</param>
    /// <param name="boardPosition">Where it lies.</param>
    public static async Task ShowTutorialDialog(
        string content, Action? closeAction, float backgroundAlpha, BoardPosition boardPosition)
    {
        var dialogs = UIController.ActivityTutorial;
        while (dialogs.Find(ActivityType.activity_tutorial_dialog) is not null)
        {
            await GameTask.Until(() => dialogs.Find(ActivityType.activity_tutorial_dialog) is null);
        }

        await dialogs.Show(ActivityType.activity_tutorial_dialog, playAnimation: false,
            new TutorialDialogData(content, closeAction, backgroundAlpha, boardPosition));
    }
}

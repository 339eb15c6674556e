namespace Tutorial;

/// <summary>Opens tutorial dialogs.</summary>
public static class TutorialHelper
{
    /// <summary>Shows a dialog, once no other is open. The task ends when it is shown.</summary>
    /// <param name="content">The text.</param>
    /// <param name="closeAction">Called when the dialog has closed. May open the next one.</param>
    /// <param name="backgroundAlpha">The opacity of the dark background.</param>
    /// <param name="boardPosition">The position of the dialog.</param>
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

using SleepMode;
using Tutorial;

namespace Workbench;

/// <summary>
/// Simulates a new player who only reads the dialogs of the tutorial, and clicks what the pointing hand points at.
/// </summary>
public sealed class Newcomer(HeadlessHost host)
{
    /// <summary>After this number of attempts without anything to click, the uppermost view is closed.</summary>
    private const int MaxIdleAttempts = 3;

    /// <summary>The seconds between seeing a target and clicking it.</summary>
    private const double ReactionSeconds = 0.6;

    /// <summary>The seconds for which a button that repeats is held. Other buttons are only clicked.</summary>
    private const double HoldSeconds = 1.5;
    private const double ClickSeconds = 0.07;

    private int idleAttempts;

    /// <summary>The next node to click, or null if there is neither a dialog nor the pointing hand.</summary>
    public static Node? Target => UIController.ActivityTutorial.Find(ActivityType.activity_tutorial_dialog) as Node ?? TutorialHand.Target;

    /// <summary>Clicks the next target. If there has been none for some time, closes the uppermost view.</summary>
    /// <returns>Whether there was a target.</returns>
    public bool ClickTarget()
    {
        if (SleepModeManager.IsSleeping)
        {
            UIService.CloseSleepMode();
            host.RunFrames();
        }

        if (Target is { } target)
        {
            idleAttempts = 0;
            host.RunSeconds(ReactionSeconds);
            if (Target == target)
            {
                host.Game.Input.Down(target.Center);
                host.RunSeconds(target is Button { Repeat: not null } ? HoldSeconds : ClickSeconds);
                host.Game.Input.Up(target.Center);
                host.RunFrames();
            }

            return true;
        }

        // Views with news, gifts and rewards open by themselves, and the hand does not point at their buttons.
        if (++idleAttempts >= MaxIdleAttempts)
        {
            if (UIController.Activities.CurrentKey is { } activity)
            {
                UIService.CloseActivityAsync(activity).Forget();
            }
            else if (UIController.Modals.Count > 0)
            {
                UIService.CloseModalAsync().Forget();
            }
        }

        return false;
    }
}

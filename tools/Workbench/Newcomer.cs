using SleepMode;
using Tutorial;

namespace Workbench;

/// <summary>Simulates a new player who only reads what the owl says, and taps what the hand points at.</summary>
public sealed class Newcomer(HeadlessHost host)
{
    /// <summary>After so many attempts without a target, the uppermost window is closed.</summary>
    private const int Patience = 3;

    /// <summary>The seconds between seeing a target and tapping it.</summary>
    private const double Reaction = 0.6;

    /// <summary>The seconds for which a button is held that repeats. All others are only tapped.</summary>
    private const double Hold = 1.5;
    private const double Tap = 0.07;

    private int idle;

    /// <summary>The next thing to tap, or null if neither owl nor hand is there.</summary>
    public static Node? Target => UIController.ActivityTutorial.Find(ActivityType.activity_tutorial_dialog) as Node ?? TutorialHand.Pointed;

    /// <summary>Taps the next target, or closes a window that hides it.</summary>
    /// <returns>Whether there was a target.</returns>
    public bool Act()
    {
        if (SleepModeManager.IsSleeping)
        {
            UIService.CloseSleepMode();
            host.Frames();
        }

        if (Target is { } target)
        {
            idle = 0;
            host.Seconds(Reaction);
            if (Target == target)
            {
                host.Game.Input.Down(target.Center);
                host.Seconds(target is Button { Repeat: not null } ? Hold : Tap);
                host.Game.Input.Up(target.Center);
                host.Frames();
            }

            return true;
        }

        // Windows with news, gifts and rewards open by themselves, and nothing points at their buttons.
        if (++idle >= Patience)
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

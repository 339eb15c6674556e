using SleepMode;
using Tutorial;

namespace Workbench;

/// <summary>Somebody who does only what tutorials want: listens to the owl, and touches what the hand points at.</summary>
public sealed class Newcomer(FastHost host)
{
    /// <summary>Whatever else lies above it all is closed after so many looks.</summary>
    private const int Patience = 3;

    /// <summary>Seconds between seeing something and touching it.</summary>
    private const double Reaction = 0.6;

    /// <summary>Seconds for which they hold what works as long as it is held, and touch everything else.</summary>
    private const double Hold = 1.5;
    private const double Tap = 0.07;

    private int idle;

    /// <summary>What they would touch next, or none if nothing leads them.</summary>
    public static Node? Target => UIController.ActivityTutorial.Find(ActivityType.activity_tutorial_dialog) as Node ?? TutorialHand.Pointed;

    /// <summary>Does the next thing.</summary>
    /// <returns>Whether there was something to do.</returns>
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

        // News and gifts open by themselves, and what was won is shown.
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

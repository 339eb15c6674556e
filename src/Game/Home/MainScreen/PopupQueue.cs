using Gameplay;
using Gameplay.Mode;
using SleepMode;

namespace UI;

/// <summary>
/// A queue of popups: views that open without a click. They open one at a time, and only when no modal, activity or
/// toast with a reward is open.
/// </summary>
public sealed class PopupQueue : Component, IUpdate
{
    /// <summary>Seconds to wait after a view has closed, because the player's answer may open another one.</summary>
    private const float PauseAfterView = 0.25f;

    /// <summary>Seconds to wait after a fight, while the big boss falls or a win is shown.</summary>
    private const float PauseAfterFight = 1.1f;

    private readonly List<QueuedPopup> waitingPopups = [];
    private QueuedPopup? currentPopup;
    private float idleTime;

    /// <summary>Whether no modal or activity is open, and no popup is about to open.</summary>
    public static bool IsIdle
    {
        get
        {
            var queue = SingleBehaviour.Of<PopupQueue>();
            return queue.currentPopup is null && IsNoViewOpen && queue.FindNextIndex() < 0;
        }
    }

    /// <summary>Whether no modal, activity or toast with a reward covers the game.</summary>
    public static bool IsNoViewOpen =>
        UIController.Modals is { Count: 0, IsInTransition: false } &&
        UIController.ModalPreview is { Count: 0, IsInTransition: false } &&
        !UIController.Screens.IsInTransition &&
        UIController.Activities.Count == 0 &&
        UIController.ActivityTutorial.Count == 0 &&
        !SleepModeManager.IsSleeping &&
        !ActivityToastShortReward.IsShowing &&
        UIController.SystemViews.Count == 0;

    // No popup may cover a big boss, or a fight with a time limit for which the player has paid a key.
    private static bool IsFightBlocking => ManagerModeBase.Instance is { } mode &&
        (mode.IsBigBossFight || (mode.Countdown.IsRunning && mode.GameplayMode != GameplayMode.campaign));

    /// <summary>Adds a popup to the queue, unless one with the same key is already waiting or opening.</summary>
    public static void Add(QueuedPopup popup)
    {
        var queue = SingleBehaviour.Of<PopupQueue>();
        if (!popup.Key.Equals(queue.currentPopup?.Key) && !queue.waitingPopups.Exists(other => other.Key.Equals(popup.Key)))
        {
            var index = queue.waitingPopups.FindIndex(other => other.Priority > popup.Priority);
            queue.waitingPopups.Insert(index < 0 ? queue.waitingPopups.Count : index, popup);
        }
    }

    void IUpdate.Update()
    {
        idleTime = IsFightBlocking ? -PauseAfterFight : IsNoViewOpen ? idleTime + Clock.RealDelta : Math.Min(idleTime, 0);

        // No popup opens while the mouse button or a finger is down: the player would click the new view by accident.
        if (currentPopup is null && idleTime >= PauseAfterView && !Game.Input.IsTouched && FindNextIndex() is >= 0 and var nextIndex)
        {
            currentPopup = waitingPopups[nextIndex];
            waitingPopups.RemoveAt(nextIndex);
            Open(currentPopup).Forget();
        }
    }

    // A popup that fails to open must not block the next ones.
    private async Task Open(QueuedPopup popup)
    {
        try
        {
            await popup.Open();
        }
        finally
        {
            currentPopup = null;
        }
    }

    private int FindNextIndex()
    {
        var (isUncovered, isVisible) = (UIService.IsMainScreenUncovered, UIService.IsMainScreenVisible);
        var isPlayerPresent = SleepModeManager.IsPlayerPresent;
        var isTraining = isUncovered && UIController.Screens.Current is ScreenMainMenu { HasOpenSheet: true };
        for (var i = 0; i < waitingPopups.Count; i++)
        {
            var canOpenHere = waitingPopups[i].OpensAnywhere || (waitingPopups[i].OpensBesideSheet ? isVisible : isUncovered);

            // In the training panel, the player clicks the same button again and again, and would click a prompt by accident.
            canOpenHere &= !isTraining || waitingPopups[i].OpensAnywhere || waitingPopups[i].Priority != PopupPriority.prompt;
            var mustWait = waitingPopups[i].WaitsForFightEnd && ManagerModeBase.Instance is { Countdown.IsRunning: true };
            if (canOpenHere && !mustWait && (isPlayerPresent || !waitingPopups[i].ClosesByItself))
            {
                return i;
            }
        }

        return -1;
    }
}

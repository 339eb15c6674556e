using Gameplay;
using Gameplay.Mode;
using SleepMode;

namespace UI;

/// <summary>
/// A queue of views that open by themselves, one at a time: the next one comes when no other window is open and no
/// reward flies across.
/// </summary>
public sealed class PopupQueue : Component, IUpdate
{
    /// <summary>Seconds to wait after a window has closed, because the player's answer may open another one.</summary>
    private const float Pause = 0.25f;

    /// <summary>Seconds to wait after a fight, while a giant falls or a win is shown.</summary>
    private const float FallTime = 1.1f;

    private readonly List<QueuedPopup> waiting = [];
    private QueuedPopup? current;
    private float quiet;

    /// <summary>Whether no window is open, and none is about to open by itself.</summary>
    public static bool IsIdle
    {
        get
        {
            var queue = SingleBehaviour.Of<PopupQueue>();
            return queue.current is null && IsNoWindowOpen && queue.FindNext() < 0;
        }
    }

    /// <summary>Whether no window is open, and the player can see what lies below.</summary>
    public static bool IsNoWindowOpen =>
        UIController.Modals is { Count: 0, IsInTransition: false } &&
        UIController.ModalPreview is { Count: 0, IsInTransition: false } &&
        !UIController.Screens.IsInTransition &&
        UIController.Activities.Count == 0 &&
        UIController.ActivityTutorial.Count == 0 &&
        !SleepModeManager.IsSleeping &&
        !ActivityToastShortReward.IsShowing &&
        UIController.SystemViews.Count == 0;

    // No window may cover a giant, nor a fight with a time limit for which the player has paid a key.
    private static bool IsFightBlocking => ManagerModeBase.Instance is { } mode &&
        (mode.IsGiantThere || (mode.Countdown.IsRunning && mode.GameplayMode != GameplayMode.campaign));

    /// <summary>Adds a view to the queue, unless one with the same key waits or opens already.</summary>
    public static void Add(QueuedPopup popup)
    {
        var queue = SingleBehaviour.Of<PopupQueue>();
        if (!popup.Key.Equals(queue.current?.Key) && !queue.waiting.Exists(other => other.Key.Equals(popup.Key)))
        {
            var later = queue.waiting.FindIndex(other => other.Priority > popup.Priority);
            queue.waiting.Insert(later < 0 ? queue.waiting.Count : later, popup);
        }
    }

    void IUpdate.Update()
    {
        quiet = IsFightBlocking ? -FallTime : IsNoWindowOpen ? quiet + Clock.RealDelta : Math.Min(quiet, 0);

        // Nothing opens during a touch: the player would press a button of the new view by accident.
        if (current is null && quiet >= Pause && !Game.Input.IsTouched && FindNext() is >= 0 and var next)
        {
            current = waiting[next];
            waiting.RemoveAt(next);
            Open(current).Forget();
        }
    }

    // A view that fails to open must not block those that wait behind it.
    private async Task Open(QueuedPopup popup)
    {
        try
        {
            await popup.Open();
        }
        finally
        {
            current = null;
        }
    }

    private int FindNext()
    {
        var (isAtHome, isHomeSeen, isPlayerPresent) = (UIService.IsAtHome, UIService.IsHomeSeen, SleepModeManager.IsPlayerPresent);
        for (var i = 0; i < waiting.Count; i++)
        {
            var hasRoom = waiting[i].OpensAnywhere || (waiting[i].OpensBesideSheet ? isHomeSeen : isAtHome);
            var isDenied = waiting[i].WaitsForFightEnd && ManagerModeBase.Instance is { Countdown.IsRunning: true };
            if (hasRoom && !isDenied && (isPlayerPresent || !waiting[i].ClosesByItself))
            {
                return i;
            }
        }

        return -1;
    }
}

using Notification;
using Tracking;
using UnlockFeature;

namespace Events;

/// <summary>Opens an event, from its row in the list of events and from everywhere else.</summary>
/// <param name="type">The event.</param>
/// <param name="feature">The feature that has to be unlocked, and whose view is opened.</param>
/// <param name="notification">The event's red dot.</param>
/// <param name="checkCanEnter">Returns whether the player can enter now, and otherwise why not.</param>
public sealed class EventEntrance(EventType type, FeatureType feature, NotificationType notification, Func<ResultCode> checkCanEnter)
{
    public EventType EventType => type;

    public FeatureType Feature => feature;

    public NotificationType Notification => notification;

    /// <summary>Whether the list of events only shows this event while it runs.</summary>
    public bool IsHiddenWhileClosed { get; init; }

    /// <summary>
    /// If set, opens the event in place of the check and the view that the constructor got. Returns whether the event
    /// has opened.
    /// </summary>
    public Func<bool>? CustomOpen { get; init; }

    /// <summary>Opens the event, or tells the player why not.</summary>
    public void Enter()
    {
        if (CustomOpen?.Invoke() ?? TryOpen())
        {
            FirebaseButtonClickTracker.LogEventButton($"{type}");
        }
    }

    private bool TryOpen()
    {
        var code = checkCanEnter().LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
        }
        else if (FeatureViews.Find(feature) is ModalType modal)
        {
            UIService.OpenModalAsync(modal).Forget();
        }
        else if (FeatureViews.Find(feature) is ActivityType activity)
        {
            UIService.OpenActivityAsync(activity).Forget();
        }

        return code == LogicCode.SUCCESS;
    }
}

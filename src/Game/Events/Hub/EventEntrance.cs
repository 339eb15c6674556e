using Notification;
using Tracking;
using UnlockFeature;

namespace Events;

/// <summary>The way into an event, for its row in the list and for whoever else leads there.</summary>
/// <param name="type">The event.</param>
/// <param name="feature">What must be open for it, and by what its view is found.</param>
/// <param name="notification">Its red dot.</param>
/// <param name="gate">Asks its service whether the player can enter now.</param>
public sealed class EventEntrance(EventType type, FeatureType feature, NotificationType notification, Func<ResultCode> gate)
{
    public EventType EventType => type;

    public FeatureType Feature => feature;

    public NotificationType Notification => notification;

    /// <summary>Whether nobody speaks of it before its time.</summary>
    public bool IsSurprise { get; init; }

    /// <summary>What a tap does, if that is more than to ask the gate and open the view; and whether it has opened.</summary>
    public Func<bool>? Clicked { get; init; }

    /// <summary>Opens the event, or tells the player why not.</summary>
    public void Enter()
    {
        if (Clicked?.Invoke() ?? Open())
        {
            FirebaseButtonClickTracker.LogEventButton($"{type}");
        }
    }

    private bool Open()
    {
        var code = gate().LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
        }
        else if (FeaturePlaces.Find(feature) is ModalType modal)
        {
            UIService.OpenModalAsync(modal).Forget();
        }
        else if (FeaturePlaces.Find(feature) is ActivityType activity)
        {
            UIService.OpenActivityAsync(activity).Forget();
        }

        return code == LogicCode.SUCCESS;
    }
}

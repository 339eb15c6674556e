using Cheat;
using Events;
using Notification;
using PubSub.Scope;
using Tracking;
using Tutorial.Message;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static EventService EventService => Get<EventService>();
}

public sealed partial class SideButtons
{
    public SideButton Events { get; } = new(SideButtonPlace.events, ModalType.modal_events, "feature_name_events")
    {
        Feature = FeatureType.events,
        Notification = NotificationType.events,
        Clicked = static () =>
        {
            if (!UtilityGame.CheckInternetConnection())
            {
                UIService.ShowLogicCodePopup(LogicCode.NEED_CONNECT_INTERNET);
                return;
            }

            UIService.OpenModalAsync(ModalType.modal_events).Forget();
            FirebaseButtonClickTracker.LogMainMenuEvents();
            WorldMessenger.Pub<TutorialScope, MainMenuFunctionOpened>(new MainMenuFunctionOpened(FeatureType.events));
        },
    };
}

public sealed partial class CheatTabs
{
    public CheatTab Events { get; } = new(CheatTabType.events, "Events", static row =>
    {
        var days = row.Number("days");
        var type = row.Choice<EventType>();
        row.Button("Only this", () => Begin(type.Value));
        row.Button("All", () => Begin(Enum.GetValues<EventType>()));

        void Begin(params EventType[] types)
        {
            CheatException.ThrowIfOutside(days.Value, 1, 365, "Days");
            PlayerService.EventService.CheatSeasons(days.Value, types);
        }
    });
}

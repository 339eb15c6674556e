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

public sealed partial class CheatRows
{
    public CheatRowDefinition Events { get; } = new(CheatRowType.events, "Events", static row =>
    {
        var days = row.AddNumber("days");
        var type = row.AddChoice<EventType>();
        row.AddButton("Only this", () => Begin(type.Value));
        row.AddButton("All", () => Begin(Enum.GetValues<EventType>()));

        void Begin(params EventType[] types)
        {
            CheatException.ThrowIfOutside(days.Value, 1, 365, "Days");
            PlayerService.EventService.CheatSeasons(days.Value, types);
        }
    });
}

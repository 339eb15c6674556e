using PubSub.Scope;
using Tutorial.Message;

namespace Tutorial;

/// <summary>Updates the tutorials several times a second, and as soon as a view opens or closes.</summary>
internal sealed class TutorialUpdater : Component, IUpdate
{
    private const float UpdateInterval = 0.25f;

    private float secondsSinceUpdate;
    private float secondsWithoutInput;
    private bool isUpdateDue;

    void IUpdate.Update()
    {
        secondsSinceUpdate += Clock.RealDelta;
        secondsWithoutInput = Game.Input.IsTouched || Game.Input.Events.Count > 0 ? 0 : secondsWithoutInput + Clock.RealDelta;
        if (isUpdateDue || secondsSinceUpdate >= UpdateInterval)
        {
            PlayerService.TutorialService.Update(secondsSinceUpdate);
            PlayerService.TutorialService.UpdateCloseButtonHint(secondsSinceUpdate, secondsWithoutInput);
            (secondsSinceUpdate, isUpdateDue) = (0, false);
        }
    }

    protected override void Created()
    {
        UpdateAfter<MainSheetOpenedMessage>();
        UpdateAfter<MainSheetClosedMessage>();
        UpdateAfter<SheetOpened>();
        UpdateAfter<SheetChildEquipmentOpened>();
        UpdateAfter<MainMenuFunctionOpened>();
        UpdateAfter<TutorialScreenOpen>();
        UpdateAfter<TutorialOpenModalMessage>();
        UpdateAfter<TutorialCloseModalMessage>();

        // These two messages are published without a scope.
        WorldMessenger.Sub<EnhanceStatsOpened>(UpdateInNextFrame).AddTo(Object);
        WorldMessenger.Sub<EnhanceStatsClosed>(UpdateInNextFrame).AddTo(Object);
    }

    private void UpdateAfter<TMessage>() => WorldMessenger.Sub<TutorialScope, TMessage>(UpdateInNextFrame).AddTo(Object);

    // The update waits for the next frame, because some messages are published before the view is shown.
    private void UpdateInNextFrame() => isUpdateDue = true;
}

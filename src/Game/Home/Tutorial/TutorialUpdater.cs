using PubSub.Scope;
using Tutorial.Message;

namespace Tutorial;

/// <summary>Updates the tutorials several times a second, and as soon as a view opens or closes.</summary>
internal sealed class TutorialUpdater : Component, IUpdate
{
    private const float Pause = 0.25f;

    private float passed;
    private float idle;
    private bool isDue;

    void IUpdate.Update()
    {
        passed += Clock.RealDelta;
        idle = Game.Input.IsTouched || Game.Input.Events.Count > 0 ? 0 : idle + Clock.RealDelta;
        if (isDue || passed >= Pause)
        {
            PlayerService.TutorialService.Update(passed);
            PlayerService.TutorialService.UpdateCloseButtonHint(passed, idle);
            (passed, isDue) = (0, false);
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

        // These two are published without a scope.
        WorldMessenger.Sub<EnhanceStatsOpened>(UpdateInNextFrame).AddTo(Object);
        WorldMessenger.Sub<EnhanceStatsClosed>(UpdateInNextFrame).AddTo(Object);
    }

    private void UpdateAfter<TMessage>() => WorldMessenger.Sub<TutorialScope, TMessage>(UpdateInNextFrame).AddTo(Object);

    // Not at once, because a new view exists only in the next frame.
    private void UpdateInNextFrame() => isDue = true;
}

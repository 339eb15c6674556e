using Sound;
using UI.Message;

namespace UI;

/// <summary>The layers of the interface, from the lowest to the uppermost. The world is drawn below all of them.</summary>
public sealed class UIController : Box
{
    private readonly ActivityContainer activitiesHub = new() { Name = nameof(ActivitiesHub) };
    private readonly ScreenContainer screens = new() { Name = nameof(Screens) };
    private readonly ModalContainer modals = new() { Name = nameof(Modals) };
    private readonly ActivityContainer activities = new() { Name = nameof(Activities) };
    private readonly ModalContainer modalPreview = new() { Name = nameof(ModalPreview) };
    private readonly ActivityContainer activitiesNotification = new() { Name = nameof(ActivitiesNotification) };
    private readonly ActivityContainer activityTutorial = new() { Name = nameof(ActivityTutorial) };
    private readonly ActivityContainer activitySleepMode = new() { Name = nameof(ActivitySleepMode) };
    private readonly ActivityContainer outside = new() { Name = nameof(Outside) };

    private UIController()
    {
        Children =
        [
            activitiesHub, screens, modals, activities, modalPreview, activitiesNotification, activityTutorial,
            activitySleepMode, outside,
        ];
        Components = [new ToggleSound()];
    }

    /// <summary>What belongs to the main screen and lies below it.</summary>
    public static ActivityContainer ActivitiesHub => Instance.activitiesHub;

    public static ScreenContainer Screens => Instance.screens;

    public static ModalContainer Modals => Instance.modals;

    public static ActivityContainer Activities => Instance.activities;

    /// <summary>Modals above everything that the player was doing, such as rewards of an activity.</summary>
    public static ModalContainer ModalPreview => Instance.modalPreview;

    public static ActivityContainer ActivitiesNotification => Instance.activitiesNotification;

    public static ActivityContainer ActivityTutorial => Instance.activityTutorial;

    public static ActivityContainer ActivitySleepMode => Instance.activitySleepMode;

    /// <summary>How far from the middle of the canvas is told what belongs to an open window, which does not step aside.</summary>
    public static float NoteAside =>
        Modals is { Count: > 0 } or { IsInTransition: true } || ModalPreview is { Count: > 0 } or { IsInTransition: true } ||
        (Activities.CurrentKey is { } activity && !BackKeyHelper.IsPassing(activity))
            ? Game.Current.Canvas.Aside
            : 0;

    /// <summary>Whether the sleep screen covers all else, so that nothing else needs to be drawn.</summary>
    public static bool IsCovered
    {
        set
        {
            foreach (var layer in Instance.Nodes)
            {
                layer.Visible = !value || layer == ActivitySleepMode;
            }

            Game.IsCovered = value;
        }
    }

    /// <summary>What is no part of the game, and stops it while it is there: ads, and the store's questions.</summary>
    public static ActivityContainer Outside => Instance.outside;

    private static UIController Instance =>
        Game.Single(static () => Game.Interface.Add(new UIController()));

    protected override void Created()
    {
        Game.Canvas.Moved += StayInMiddle;
        WorldMessenger.Sub<ViewFailedMessage>(static failed =>
        {
            // The note itself may be what fails.
            if (failed.Key is not ActivityType.activity_toast_notification)
            {
                UIService.ShowToastNotification(Text(LocalizeConstant.VIEW_FAILED));
            }
        }).AddTo(this);
    }

    // What covers all else does not step aside with the canvas.
    private void StayInMiddle()
    {
        foreach (var layer in (ReadOnlySpan<Node>)[modals, activities, modalPreview, activitySleepMode, outside])
        {
            layer.Offset = new Vector2(Game.Canvas.Aside, 0);
        }
    }
}

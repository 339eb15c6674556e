using Sound;
using UI.Message;

namespace UI;

/// <summary>The layers of the interface, from the lowest to the uppermost. The world is drawn below them.</summary>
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
    private readonly ActivityContainer systemViews = new() { Name = nameof(SystemViews) };

    private UIController()
    {
        Children =
        [
            activitiesHub, screens, modals, activities, modalPreview, activitiesNotification, activityTutorial,
            activitySleepMode, systemViews,
        ];
        Components = [new ToggleSound()];
    }

    /// <summary>Activities that belong to the battle, and lie below the screens.</summary>
    public static ActivityContainer ActivitiesHub => Instance.activitiesHub;

    public static ScreenContainer Screens => Instance.screens;

    public static ModalContainer Modals => Instance.modals;

    public static ActivityContainer Activities => Instance.activities;

    /// <summary>Modals above the layer of <see cref="Activities"/>, such as the rewards of an activity.</summary>
    public static ModalContainer ModalPreview => Instance.modalPreview;

    public static ActivityContainer ActivitiesNotification => Instance.activitiesNotification;

    public static ActivityContainer ActivityTutorial => Instance.activityTutorial;

    public static ActivityContainer ActivitySleepMode => Instance.activitySleepMode;

    /// <summary>
    /// How far toasts are moved to the right, so that they are in the middle of an open modal or activity. The canvas
    /// moves to the left when a sheet opens beside the battle, but those views stay in the middle of the window.
    /// </summary>
    public static float ToastOffset =>
        Modals is { Count: > 0 } or { IsInTransition: true } || ModalPreview is { Count: > 0 } or { IsInTransition: true } ||
        (Activities.CurrentKey is { } activity && !BackKeyHelper.ClosesByItself(activity))
            ? Game.Current.Canvas.LeftOffset
            : 0;

    /// <summary>Whether the sleep mode covers the whole window, so that nothing else needs to be drawn.</summary>
    public static bool IsCoveredBySleepMode
    {
        set
        {
            foreach (var layer in Instance.Nodes)
            {
                layer.Visible = !value || layer == ActivitySleepMode;
            }

            Game.IsWorldHidden = value;
        }
    }

    /// <summary>Views of external services, such as the store's questions, and ads, which pause the battle.</summary>
    public static ActivityContainer SystemViews => Instance.systemViews;

    private static UIController Instance =>
        Game.Single(static () => Game.Interface.Add(new UIController()));

    protected override void Created()
    {
        Game.Canvas.Moved += CenterLayers;
        WorldMessenger.Sub<ViewFailedMessage>(static failed =>
        {
            // If the toast itself could not be created, another one would fail, too.
            if (failed.Key is not ActivityType.activity_toast_notification)
            {
                UIService.ShowToastNotification(Text(LocalizeConstant.VIEW_FAILED));
            }
        }).AddTo(this);
    }

    // Keeps the layers of modals and activities in the middle of the window when the canvas moves to the side.
    private void CenterLayers()
    {
        foreach (var layer in (ReadOnlySpan<Node>)[modals, activities, modalPreview, activitySleepMode, systemViews])
        {
            layer.Offset = new Vector2(Game.Canvas.LeftOffset, 0);
        }
    }
}

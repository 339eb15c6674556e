using Notification;
using ServerAdminDatabase;
using UnlockFeature;

namespace Events;

/// <summary>The row of an event in the list: bright while the player can enter it, pale while it is locked or does not run.</summary>
public sealed class UIEventElement : Box
{
    private const float ClosedAlpha = 0.4f;

    private readonly EventEntrance entrance;
    private readonly Node banner;
    private readonly TimeRemainUI eventSeasonTime = new(hasClock: true) { Style = TextStyle.Strong };
    private readonly Label notRunningTxt = new(Text(LocalizeConstant.EVENT_RESTS), TextStyle.Strong);
    private readonly BaseButtonUI enterBtn;
    private readonly UIUnlockFeature uiUnlockFeature;

    public UIEventElement(EventEntrance entrance)
    {
        this.entrance = entrance;
        Height = 222;
        enterBtn = new BaseButtonUI(ButtonStyle.Green, Text(LocalizeConstant.ENTER))
        {
            Width = 240,
            Height = 84,
            Anchor = Anchor.Left,
            Clicked = entrance.Enter,
            Components = [new NotificationObserver(entrance.Notification)],
        };
        banner = new Picture(LoadSpriteService.LoadEventBanner(entrance.EventType)) { Anchor = Anchor.Fill };
        uiUnlockFeature = new UIUnlockFeature(entrance.Feature)
        {
            DimmedNode = banner,
            ShowsReason = true,
            IsHorizontal = true,
            Align = Anchor.Left,
            Padding = (34, 74, 0, 16),
        };
        Children =
        [
            banner,
            new Column
            {
                Anchor = Anchor.FillLeft,
                Margin = (34, 20, 0, 18),
                Gap = 6,
                Children =
                [
                    new Label(TextOf(LocalizeConstant.FEATURE_NAME_X, entrance.Feature), TextStyle.Title),
                    eventSeasonTime, notRunningTxt, enterBtn,
                ],
            },
            uiUnlockFeature,
        ];
    }

    public EventType EventType => entrance.EventType;

    /// <summary>The button that opens the event, to which the tutorial points.</summary>
    public Node EnterButton => enterBtn;

    /// <summary>
    /// The order in the list: 0 for events that the player can enter, 1 for locked ones, 2 for those that do not run.
    /// </summary>
    public int SortOrder => uiUnlockFeature.IsLocked ? 1 : enterBtn.Active ? 0 : 2;

    /// <summary>Shows what unlocks the event, or else whether it is running, and until when.</summary>
    /// <param name="eventTime">The schedule of a running event, else null.</param>
    public void InitData(EventTime? eventTime)
    {
        var isRunning = eventTime is not null;
        var isLocked = uiUnlockFeature.IsLocked;
        Active = isRunning || !entrance.IsHiddenWhileClosed;
        uiUnlockFeature.Active = isLocked;
        banner.Alpha = isRunning && !isLocked ? 1 : ClosedAlpha;
        enterBtn.Active = isRunning && !isLocked;

        // An event that does not run shows when it is back, if that is known.
        var timeToNextSeason = isRunning
            ? TimeSpan.Zero
            : PlayerService.EventService.GetEventTime(EventType)?.GetTimeToNextSeason() ?? TimeSpan.Zero;
        notRunningTxt.Active = !isLocked && !isRunning && timeToNextSeason == TimeSpan.Zero;
        eventSeasonTime.Active = !isLocked && (isRunning || timeToNextSeason > TimeSpan.Zero);
        eventSeasonTime.SetData(
            eventTime?.GetRemainTimeInCurrentSeason() ?? timeToNextSeason, isRunning ? () => InitData(null) : null, showDays: true,
            text: isRunning ? "" : Text(LocalizeConstant.EVENT_BACK_IN));
    }
}

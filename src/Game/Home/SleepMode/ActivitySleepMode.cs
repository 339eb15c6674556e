/*
 * Draws the sleep screen and keeps its clock, stage and battery current. Initialize starts a
 * coroutine that refreshes the same nodes that Build lays out. DidEnter and WillExit switch a flag
 * on UIController, and DidExit publishes CloseSleepMode, on which SleepModeManager starts counting
 * idle time from zero again. The slider ends in HandleOnUnlock, which asks UIService to close the
 * view.
 */
using System.Globalization;
using Gameplay.Campaign;
using SkiaSharp;
using SleepMode;
using SleepMode.Message;
using Tracking;

[assembly: ActivityView<ActivitySleepMode>(ActivityType.activity_sleep_mode)]

namespace SleepMode;

/// <summary>The view of the sleep mode. It covers the game until the player moves its slider or presses Escape.</summary>
public sealed class ActivitySleepMode : Activity
{
    private static readonly SKColor PaleColor = new(0xFFE9E2FF);

    private readonly SleepModeBattery battery = new() { Anchor = Anchor.Top, Margin = (0, 122, 0, 0) };
    private readonly Label timeTxt = new(TextStyle.Title with { Size = 208, Outline = 0, Color = PaleColor });
    private readonly Label currentStage = new(TextStyle.Body with { Size = 44, Color = Palette.Secondary });
    private readonly Label bossHint = new(
        Text(LocalizeConstant.SLEEP_BOSS_WAITS), TextStyle.Body with { Size = 36, Color = Palette.Secondary })
    {
        Wraps = true,
        Align = TextAlign.Center,
        Margin = (60, 28, 60, 0),
    };

    /// <summary>
    /// The second sample sets the wave to WAVE_LOOP because RefreshLoop shows bossHint only for
    /// that value.
    /// </summary>
    public override IReadOnlyList<Sample> Samples =>
    [
        new("fighting"),
        new("boss waits") { Prepare = static () => PlayerService.CampaignService.CurrentWave = CampaignConstant.WAVE_LOOP },
    ];

    public override void Initialize(object[] args) => StartCoroutine(RefreshLoop());

    // The view covers the whole window now, so nothing behind it needs to be drawn.
    public override void DidEnter() => UIController.IsCoveredBySleepMode = true;

    /// <summary>
    /// Cleared before the exit rather than after it, so that the game is drawn again by the time
    /// the view goes away.
    /// </summary>
    public override void WillExit() => UIController.IsCoveredBySleepMode = false;

    public override void DidExit() => WorldMessenger.Pub(default(CloseSleepMode));

    protected override Node Build() => new Box
    {
        Anchor = Anchor.FillWidth,
        Height = Canvas.Height,
        Children =
        [
            new NightSky(),
            battery,
            new Column
            {
                Anchor = Anchor.Top,
                Align = Anchor.Top,
                Margin = (0, 330, 0, 0),
                Children = [new Picture("icon_menu/sleep") { Size = 200 }, timeTxt, currentStage, bossHint],
            },
            new SlideToUnlock(807, HandleOnUnlock) { Anchor = Anchor.Top, Margin = (0, 1566, 0, 0) },
        ],
    };

    private static void HandleOnUnlock()
    {
        UIService.CloseSleepMode();
        FirebaseButtonClickTracker.LogMainMenuUnlock();
    }

    private IEnumerator<Wait> RefreshLoop()
    {
        // Zero is not the minute of any present date, so the first pass always fills timeTxt.
        var shownMinute = 0L;
        while (true)
        {
            battery.SetData();

            // Finding the time zone can take some milliseconds, which is too much for each second of a night.
            var now = Game.Options.Now();
            // Integer division gives whole minutes: the value is the same from 10:15:00 to
            // 10:15:59 and grows by one at 10:16:00, when the text is made anew.
            var minute = now.Ticks / TimeSpan.TicksPerMinute;
            if (minute != shownMinute)
            {
                shownMinute = minute;
                timeTxt.Text = now.ToPlayerTime().ToString(@"HH\:mm", CultureInfo.InvariantCulture);
            }

            // The battle goes on behind the view, so the stage and the wave are read again on each
            // pass.
            currentStage.Text = CampaignHelper.GetLocalizeStage(PlayerService.CampaignService.GetCurrentStage());
            bossHint.Active = PlayerService.CampaignService.CurrentWave == CampaignConstant.WAVE_LOOP;
            // Waits in real time, because the label shows the time of day and not game time.
            yield return Wait.RealSeconds(1);
        }
    }
}

using Player.Message;
using UI.Message;

[assembly: ActivityView<ActivityToastPower>(ActivityType.activity_toast_power)]

namespace UI;

/// <summary>A toast that shows how the hero's power has changed. It also publishes the new power.</summary>
public sealed class ActivityToastPower : Activity, ILateUpdate
{
    private const float FadeTime = 0.25f;
    private const float VisibleTime = 0.75f;

    // The smallest change that is shown. Less would be rounded to 0.
    private static readonly BigNumber MinChange = new(UnitType.normal, 0.5);

    // The toast's upper edge, which is below the countdown of a boss fight.
    private const float ToastTop = 288;

    // While a modal or activity is open: the distance from the lower edge of the window, so that the toast is below that.
    private const float BottomMargin = 106;

    // While a sheet is open below the battle, the toast is smaller, and on the left below the display of the hero's
    // power, where it covers no characters.
    private const float ScaleWithSheet = 0.6f;
    private static readonly Vector2 OffsetWithSheet = new(-379, 95 - ToastTop);

    private readonly ToastPowerItemUI powerChange = new() { Anchor = Anchor.Top, Margin = (0, ToastTop, 0, 0), Alpha = 0 };
    private BigNumber lastPower;
    private Tween fadeTween;

    public override IReadOnlyList<Sample> Samples =>
        [MakeSample("gain", 1.1), MakeSample("loss", 0.4), MakeSample("with a modal", 1.1, ModalType.modal_linking)];

    // A modal covers the battle as soon as it begins to open.
    private static bool IsCovered => UIController.Modals.Count > 0 || UIController.Modals.IsInTransition ||
        (UIController.Activities.CurrentKey is { } activity && !BackKeyHelper.ClosesByItself(activity));

    public override void Initialize(object[] args)
    {
        lastPower = PlayerService.PlayerStatsService.GetPower();
        WorldMessenger.Sub<PlayerStatChange>(() => ShowPower(PlayerService.PlayerStatsService.GetPower())).AddTo(this);
        WorldMessenger.Sub<ChangeHeroMessage>(() => ShowPower(PlayerService.PlayerStatsService.GetPower())).AddTo(this);
    }

    /// <summary>Shows the new power, if it differs from the last one.</summary>
    public void ShowPower(BigNumber power)
    {
        if (power.CompareTo(lastPower) == 0)
        {
            return;
        }

        WorldMessenger.Pub(new UpdatePowerMessage(power));
        var isUp = power > lastPower;
        var change = isUp ? power - lastPower : lastPower - power;
        lastPower = power;
        if (change < MinChange)
        {
            return;
        }

        powerChange.UpdatePower(power, change, isUp);
        Place();

        // If the toast is still visible, it shows the new change at once, and stays for the whole time again.
        var fadeIn = fadeTween.IsRunning ? 0 : FadeTime;
        fadeTween.Stop();
        fadeTween = powerChange.Animate().FadeTo(1, fadeIn).Delay(VisibleTime).FadeTo(0, FadeTime);
    }

    void ILateUpdate.LateUpdate()
    {
        // Rewards that make the hero stronger open their modal just after the toast.
        if (fadeTween.IsRunning && IsCovered)
        {
            Place();
        }
    }

    private void Place()
    {
        var isCovered = IsCovered;
        powerChange.Position = isCovered ? new Vector2(Game.Canvas.LeftOffset, Game.Canvas.VisibleArea.Height - BottomMargin - ToastTop)
            : Board.IsRaised ? OffsetWithSheet
            : Vector2.Zero;
        powerChange.Scale = new Vector2(Board.IsRaised && !isCovered ? ScaleWithSheet : 1);
    }

    private static Sample MakeSample(string name, double factor, ModalType? modal = null) => new(name)
    {
        Prepare = () =>
        {
            if (modal is { } type)
            {
                UIService.OpenModalAsync(type, playAnimation: false).Forget();
            }

            UIController.ActivitiesNotification.Show(ActivityType.activity_toast_power, playAnimation: false).Forget();
            UIService.ShowToastPowerChange(PlayerService.PlayerStatsService.GetPower() * factor);
        },
        Seconds = 0.6,
    };

    protected override Node Build() => new Box { Children = [powerChange] };
}

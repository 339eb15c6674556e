using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    public Habit ClaimMails { get; } = new(FeatureType.none, static () => PlayerService.MailService.ReceiveAllMails());

    /// <summary>Uses the free spin of the day, but none for ads.</summary>
    public Habit SpinRoulette { get; } = new(FeatureType.roulette, static () => PlayerService.RouletteService.Spin());

    public Habit ClaimSevenDayLogin { get; } = new(
        FeatureType.event_7days_login, static () => PlayerService.SevenDayLoginService.CheckIn());
}

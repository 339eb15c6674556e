using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    public Habit ClaimMails { get; } = new(FeatureType.none, static () => PlayerService.MailService.ReceiveAllMails());

    /// <summary>Spins the roulette once a day for free, but never for an ad.</summary>
    public Habit SpinRoulette { get; } = new(FeatureType.roulette, static () => PlayerService.RouletteService.Spin());

    public Habit ClaimSevenDayLogin { get; } = new(
        FeatureType.event_7days_login, static () => PlayerService.SevenDayLoginService.CheckIn());
}

using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    public Habit ReadLetters { get; } = new(FeatureType.none, static () => PlayerService.MailService.ReceiveAllMails());

    /// <summary>Today's free turn. For an ad it turns again by hand only.</summary>
    public Habit TurnWheel { get; } = new(FeatureType.roulette, static () => PlayerService.RouletteService.Spin());

    public Habit TakeSevenGifts { get; } = new(FeatureType.event_7days_login, static () => PlayerService.SevenDayLoginService.CheckIn());
}

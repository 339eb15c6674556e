using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    public Habit ReadLetters { get; } = new(FeatureType.none, static () => PlayerService.MailService.ReceiveAllMails());

    /// <summary>Takes the free spin of the day, but none for ads.</summary>
    public Habit TurnWheel { get; } = new(FeatureType.roulette, static () => PlayerService.RouletteService.Spin());

    public Habit TakeSevenGifts { get; } = new(FeatureType.event_7days_login, static () => PlayerService.SevenDayLoginService.CheckIn());
}

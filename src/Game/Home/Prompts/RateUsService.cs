namespace Prompts;

/// <summary>Asks the player to rate the game, until the player has done so or has written to the developers.</summary>
public sealed class RateUsService() : PromptService<PlayerRateUsCollection>(
    Saved.RateUsCollection, Singleton.Of<LoadResourceService>().LoadCsv<PromptConfigData>().RateUsConditions, ActivityType.activity_rate_us)
{
    protected override Task OpenView() => UIService.OpenActivityAsync(ActivityType.activity_rate_us);
}

namespace Prompts;

/// <summary>Asks for stars, until the player has given some or has written to the makers.</summary>
public sealed class RateUsService() : PromptService<PlayerRateUsCollection>(
    Saved.RateUsCollection, Singleton.Of<LoadResourceService>().LoadCsv<PromptConfigData>().RateUs, ActivityType.activity_rate_us)
{
    protected override Task Open() => UIService.OpenActivityAsync(ActivityType.activity_rate_us);
}

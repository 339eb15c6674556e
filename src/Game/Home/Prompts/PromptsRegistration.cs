using Cheat;
using Prompts;

namespace PlayerData;

public static partial class PlayerService
{
    public static RateUsService RateUsService => Get<RateUsService>();

    public static CommunityService CommunityService => Get<CommunityService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerRateUsCollection> RateUsCollection { get; } = new("player_rate_us");

    public SaveLoadService<PlayerCommunityCollection> CommunityCollection { get; } = new("player_community");
}

public sealed partial class CheatRows
{
    public CheatRowDefinition Prompt { get; } = new(CheatRowType.prompt, "Ask for", static row =>
    {
        row.AddButton("Rating", PlayerService.RateUsService.CheatAsk);
        row.AddButton("Community", PlayerService.CommunityService.CheatAsk);
    });
}

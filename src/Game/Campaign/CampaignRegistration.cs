using Cheat;
using Gameplay;
using Gameplay.Campaign;
using Gameplay.Mode;
using Gameplay.Mode.Campaign;

namespace PlayerData;

public static partial class PlayerService
{
    public static CampaignService CampaignService => Get<CampaignService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerCampaignCollection> CampaignCollection { get; } = new("player_campaign");
}

public sealed partial class CheatRows
{
    public CheatRowDefinition Campaign { get; } = new(CheatRowType.campaign, "Campaign", static row =>
    {
        var stage = row.AddNumber("stage, such as 10307", "stage Id wrong format int");
        row.AddButton("Set", () => PlayerService.CampaignService.CheatState(stage.Value));
    })
    {
        GivePlenty = static () => PlayerService.CampaignService.CheatState(20307),
    };
}

public sealed partial class GameModes
{
    public GameMode Campaign { get; } = new(GameplayMode.campaign, static () =>
    [
        new ManagerModeCampaign(), new ScenarioHandler(), new BattleHandler(), new EnemySpawner(), new GoldEarnHandler(),
        new ResultHandler(), new PetalHandler(), new CampaignTrackingHandler(),
    ]);
}

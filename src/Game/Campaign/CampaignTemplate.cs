namespace Gameplay.Mode.Campaign;

/// <summary>Builds the campaign's scene.</summary>
public static class CampaignTemplate
{
    public static SceneObject Build() => new("Campaign")
    {
        Components =
        [
            new Scenery(), new ManagerModeCampaign(), new ScenarioHandler(), new BattleHandler(), new EnemySpawner(),
            new GoldEarnHandler(), new ResultHandler(), new CampaignTrackingHandler(),
        ],
    };
}

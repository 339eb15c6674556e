namespace Gameplay.Mode.Campaign;

/// <summary>Builds the campaign's scene.</summary>
public static class CampaignTemplate
{
    public static SceneObject Build()
    {
        var scenery = new Scenery();
        return new SceneObject("Campaign")
        {
            Components =
            [
                scenery, new ManagerModeCampaign(), new ScenarioHandler(scenery), new BattleHandler(), new EnemySpawner(),
                new GoldEarnHandler(), new ResultHandler(), new CampaignTrackingHandler(),
            ],
        };
    }
}

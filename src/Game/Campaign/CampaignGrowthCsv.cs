namespace Gameplay.Campaign;

/// <summary>The factors by which enemies and gold grow with each stage after the last row of campaign_stages.csv.</summary>
public sealed record CampaignGrowthCsv(
    double NumberUpAttack, double NumberUpHealth, double NumberUpBossAttack, double NumberUpBossHealth, double NumberUpGold)
{
    public static CampaignGrowthCsv Read(TableRow row) => new(
        row["attack"].Double, row["health"].Double, row["boss_attack"].Double, row["boss_health"].Double, row["gold"].Double);
}

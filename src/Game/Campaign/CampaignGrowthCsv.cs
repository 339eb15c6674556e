namespace Gameplay.Campaign;

/// <summary>The factors by which the numbers of a stage grow with each stage after the last row.</summary>
public sealed record CampaignGrowthCsv(
    double NumberUpAttack, double NumberUpHealth, double NumberUpBossAttack, double NumberUpBossHealth, double NumberUpGold)
{
    public static CampaignGrowthCsv Read(TableRow row) => new(
        row["attack"].Double, row["health"].Double, row["boss_attack"].Double, row["boss_health"].Double, row["gold"].Double);
}

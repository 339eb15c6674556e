namespace Gameplay.Campaign;

/// <summary>By what each number grows from stage to stage past the last row.</summary>
public sealed record CampaignGrowthCsv(
    double NumberUpAttack, double NumberUpHealth, double NumberUpBossAttack, double NumberUpBossHealth, double NumberUpGold)
{
    public static CampaignGrowthCsv Read(TableRow row) => new(
        row["attack"].Double, row["health"].Double, row["boss_attack"].Double, row["boss_health"].Double, row["gold"].Double);
}

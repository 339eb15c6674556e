namespace Gameplay.Campaign;

/// <summary>The enemies of a stage.</summary>
/// <param name="MapId">The stage.</param>
/// <param name="EnemyNumber">The number of enemies in a wave.</param>
/// <param name="Attack">The attack of each of them.</param>
/// <param name="Health">The health of each of them.</param>
/// <param name="BossAttack">The attack of the boss.</param>
/// <param name="BossHealth">The health of the boss.</param>
/// <param name="Gold">The gold that each enemy of a wave drops.</param>
public sealed record CampaignSpawnLevelCsv(
    int MapId, int EnemyNumber, BigNumber Attack, BigNumber Health, BigNumber BossAttack, BigNumber BossHealth, BigNumber Gold)
{
    public static CampaignSpawnLevelCsv Read(TableRow row) => new(
        row.Key("stage").Int, row["foes"].Int, ReadNumber(row["attack"]), ReadNumber(row["health"]), ReadNumber(row["boss_attack"]),
        ReadNumber(row["boss_health"]), ReadNumber(row["gold"]));

    private static BigNumber ReadNumber(TableCell cell) => cell.Value(BigNumber.Parse);
}

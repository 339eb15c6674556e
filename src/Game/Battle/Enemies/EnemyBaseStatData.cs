namespace Enemy;

/// <summary>The stats of all kinds of enemies.</summary>
public sealed class EnemyBaseStatData(IReadOnlyList<EnemyStatsBaseData> kinds) : IConfigData<EnemyBaseStatData>
{
    private readonly Dictionary<EnemyType, EnemyStatsBaseData> kindsByType =
        kinds.ToDictionary(static kind => kind.EnemyType);

    public static EnemyBaseStatData Load(Content content) => new(content.ReadTable("enemies").Read(EnemyStatsBaseData.Read));

    /// <summary>Returns the stats of a kind, or those of the first kind if the table has no row for it.</summary>
    public EnemyStatsBaseData GetEnemyBaseStats(EnemyType enemyType) => kindsByType.GetValueOrDefault(enemyType) ?? kinds[0];
}

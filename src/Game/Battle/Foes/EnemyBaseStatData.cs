namespace Enemy;

/// <summary>The numbers of all kinds of foes.</summary>
public sealed class EnemyBaseStatData(IReadOnlyList<EnemyStatsBaseData> kinds) : IConfigData<EnemyBaseStatData>
{
    private readonly Dictionary<EnemyType, EnemyStatsBaseData> kindsByType =
        kinds.ToDictionary(static kind => kind.EnemyType);

    public static EnemyBaseStatData Load(Content content) => new(content.Table("enemies").Read(EnemyStatsBaseData.Read));

    /// <summary>The numbers of a kind; one without a row fights like the first.</summary>
    public EnemyStatsBaseData GetEnemyBaseStats(EnemyType enemyType) => kindsByType.GetValueOrDefault(enemyType) ?? kinds[0];
}

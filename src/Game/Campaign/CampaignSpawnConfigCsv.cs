using Enemy;

namespace Gameplay.Campaign;

/// <summary>A land of the road.</summary>
/// <param name="StartMap">Its first stage. It ends where the next land begins.</param>
/// <param name="Background">The drawing of it.</param>
/// <param name="Enemies">The kinds of foes that live there.</param>
/// <param name="BossType">Who waits at its end. Before that, one of its foes is the boss.</param>
public sealed record CampaignSpawnConfigCsv(
    int StartMap, string Background, IReadOnlyList<EnemyType> Enemies, EnemyType BossType)
{
    public static CampaignSpawnConfigCsv Read(TableRow row) => new(
        row.Key("start_stage").Int, row["background"].Text, row["enemies"].List(static kind => kind.Enum<EnemyType>()),
        row["boss"].Enum<EnemyType>());

    /// <summary>The boss of a stage of this land.</summary>
    public EnemyType GetBoss(int stage)
    {
        var number = CampaignHelper.Split(stage).Stage;
        return number == CampaignConstant.LevelMax ? BossType : Enemies[number % Enemies.Count];
    }
}

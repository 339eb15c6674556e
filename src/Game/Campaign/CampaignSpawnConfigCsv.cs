using Enemy;

namespace Gameplay.Campaign;

/// <summary>A map of the campaign: a range of stages with the same background and enemies.</summary>
/// <param name="StartMap">Its first stage. It ends where the next map begins.</param>
/// <param name="Background">The key of the background's picture.</param>
/// <param name="Enemies">The kinds of enemies in its waves.</param>
/// <param name="BossType">The boss of its last stage. The other stages have one of its enemies as the boss.</param>
public sealed record CampaignSpawnConfigCsv(
    int StartMap, string Background, IReadOnlyList<EnemyType> Enemies, EnemyType BossType)
{
    public static CampaignSpawnConfigCsv Read(TableRow row) => new(
        row.Key("start_stage").Int, row["background"].Text, row["enemies"].List(static kind => kind.Enum<EnemyType>()),
        row["boss"].Enum<EnemyType>());

    public EnemyType GetBoss(int stage)
    {
        var number = CampaignHelper.SplitStageId(stage).Stage;
        return number == CampaignConstant.LevelMax ? BossType : Enemies[number % Enemies.Count];
    }
}

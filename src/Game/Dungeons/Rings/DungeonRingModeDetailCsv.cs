using Enemy;

namespace Gameplay.Dungeon;

/// <summary>A fight in the ring dungeon.</summary>
/// <param name="Difficulty">Its difficulty. Better cards lead to hard fights.</param>
/// <param name="Id">
/// Its number within its difficulty, which is also a part of the saves, and of the keys of its picture and name.
/// </param>
/// <param name="EnemyNumber">The number of enemies; 0 for a floor without a fight.</param>
/// <param name="HasBosses">
/// Whether they are bosses, which are larger and take additional damage from effects against bosses.
/// </param>
/// <param name="EnemyTypes">The kinds from which each enemy is drawn.</param>
public sealed record DungeonRingModeDetailCsv(
    DungeonRingDifficultMode Difficulty, int Id, int EnemyNumber, bool HasBosses, IReadOnlyList<EnemyType> EnemyTypes)
{
    public static DungeonRingModeDetailCsv Read(TableRow row)
    {
        var fight = new DungeonRingModeDetailCsv(
            row.Key("difficulty").Enum<DungeonRingDifficultMode>(), row.Key("id").Int, row["foes"].Int,
            row["boss"].Bool, row["kinds"].List(static kind => kind.Enum<EnemyType>()));
        return fight.EnemyNumber == 0 || fight.EnemyTypes.Count > 0 ? fight : throw row["kinds"].Error("contains no enemies");
    }
}

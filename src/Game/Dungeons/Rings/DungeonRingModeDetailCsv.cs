using Enemy;

namespace Gameplay.Dungeon;

/// <summary>A fight in the ring dungeon.</summary>
/// <param name="Difficulty">Whether it belongs to the better cards.</param>
/// <param name="Id">Its number among those of its difficulty, the same in the saves, in its sign and its name.</param>
/// <param name="EnemyNumber">How many foes come; 0 for a floor to rest on.</param>
/// <param name="HasBosses">Whether they are bosses: larger, and hurt by whatever hurts bosses.</param>
/// <param name="EnemyTypes">The kinds of which each may be.</param>
public sealed record DungeonRingModeDetailCsv(
    DungeonRingDifficultMode Difficulty, int Id, int EnemyNumber, bool HasBosses, IReadOnlyList<EnemyType> EnemyTypes)
{
    public static DungeonRingModeDetailCsv Read(TableRow row)
    {
        var fight = new DungeonRingModeDetailCsv(
            row.Key("difficulty").Enum<DungeonRingDifficultMode>(), row.Key("id").Int, row["foes"].Int,
            row["boss"].Bool, row["kinds"].List(static kind => kind.Enum<EnemyType>()));
        return fight.EnemyNumber == 0 || fight.EnemyTypes.Count > 0 ? fight : throw row["kinds"].Error("leaves nobody to fight");
    }
}

using Enemy;
using Gameplay.Mode;

namespace Gameplay.Dungeon;

/// <summary>A level of a dungeon.</summary>
/// <param name="Level">The level.</param>
/// <param name="Enemies">Who comes in each wave, in groups.</param>
/// <param name="Rewards">What a win pays. The first of them grows past the last row.</param>
public sealed record DungeonLevelCsv(
    int Level, IReadOnlyList<DungeonEnemies> Enemies, IReadOnlyList<ResourceItem> Rewards)
{
    public static DungeonLevelCsv Read(TableRow row) => new(
        row.Level("level"), row["enemies"].List(DungeonEnemies.Read), row["rewards"].List(ResourceItem.Read));
}

/// <summary>So many foes that are all the same.</summary>
public readonly record struct DungeonEnemies(int EnemyNumber, EnemySpawn Enemy)
{
    /// <summary>Reads kind, number, attack and health, and whether they are bosses: e_relic_dungeon:1:6:42:TRUE.</summary>
    public static DungeonEnemies Read(TableCell cell) => new(
        cell[1].Int,
        new EnemySpawn(cell[0].Enum<EnemyType>(), cell[2].Value(BigNumber.Parse), cell[3].Value(BigNumber.Parse))
        {
            IsBoss = !cell[4].IsEmpty && cell[4].Bool,
        });
}

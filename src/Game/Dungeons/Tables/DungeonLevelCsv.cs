using Enemy;
using Gameplay.Mode;

namespace Gameplay.Dungeon;

/// <summary>A level of a dungeon.</summary>
/// <param name="Level">The level.</param>
/// <param name="Enemies">The enemies of each wave, in groups.</param>
/// <param name="Rewards">The rewards of a win. Only the first reward grows after the last row of the table.</param>
public sealed record DungeonLevelCsv(
    int Level, IReadOnlyList<EnemyGroup> Enemies, IReadOnlyList<ResourceItem> Rewards)
{
    public static DungeonLevelCsv Read(TableRow row) => new(
        row.Level("level"), row["enemies"].List(EnemyGroup.Read), row["rewards"].List(ResourceItem.Read));
}

/// <summary>A group of enemies that are all the same.</summary>
public readonly record struct EnemyGroup(int EnemyNumber, EnemySpawn Enemy)
{
    /// <summary>
    /// Reads kind, number, attack and health, and whether they are bosses: e_relic_dungeon:1:6:42:TRUE.
    /// </summary>
    public static EnemyGroup Read(TableCell cell) => new(
        cell[1].Int,
        new EnemySpawn(cell[0].Enum<EnemyType>(), cell[2].Value(BigNumber.Parse), cell[3].Value(BigNumber.Parse))
        {
            IsBoss = !cell[4].IsEmpty && cell[4].Bool,
        });
}

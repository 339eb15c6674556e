namespace Gameplay.Dungeon;

/// <summary>The general numbers of a dungeon, and how its levels grow after the last row of their table.</summary>
/// <param name="Mode">The dungeon.</param>
/// <param name="DungeonTime">The time limit in seconds.</param>
/// <param name="Waves">The number of waves in a run.</param>
/// <param name="NumberUpAttack">The factor by which each further level raises the attack of the enemies.</param>
/// <param name="NumberUpHealth">The factor by which it raises their health.</param>
/// <param name="NumberUpReward">The factor by which it raises the first reward.</param>
/// <param name="RewardStep">The amount that it adds to the first reward.</param>
public sealed record DungeonCsv(
    GameplayMode Mode, float DungeonTime, int Waves, double NumberUpAttack, double NumberUpHealth, double NumberUpReward,
    double RewardStep)
{
    public static DungeonCsv Read(TableRow row) => new(
        row.Key("mode").Enum<GameplayMode>(), row["seconds"].Float, row["waves"].Int, row["attack"].Double,
        row["health"].Double, row["reward"].Double, row["reward_step"].Double);
}

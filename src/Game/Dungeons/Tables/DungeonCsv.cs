namespace Gameplay.Dungeon;

/// <summary>A run through a dungeon, and how everything grows past the last row of its levels.</summary>
/// <param name="Mode">The dungeon.</param>
/// <param name="DungeonTime">The seconds that the player has.</param>
/// <param name="Waves">How often its foes come.</param>
/// <param name="NumberUpAttack">By what each further level multiplies their attack.</param>
/// <param name="NumberUpHealth">By what it multiplies their health.</param>
/// <param name="NumberUpReward">By what it multiplies the first reward.</param>
/// <param name="RewardStep">What it adds to the first reward.</param>
public sealed record DungeonCsv(
    GameplayMode Mode, float DungeonTime, int Waves, double NumberUpAttack, double NumberUpHealth, double NumberUpReward,
    double RewardStep)
{
    public static DungeonCsv Read(TableRow row) => new(
        row.Key("mode").Enum<GameplayMode>(), row["seconds"].Float, row["waves"].Int, row["attack"].Double,
        row["health"].Double, row["reward"].Double, row["reward_step"].Double);
}

namespace BattlePass;

/// <summary>The rewards of a level. If one is a hero, the player gets the hero of the season, whatever its id.</summary>
/// <param name="Level">The level.</param>
/// <param name="NormalReward">The reward on the free track.</param>
/// <param name="PremiumReward">The reward on the premium track.</param>
public sealed record BattlePassRewardCsv(int Level, ResourceItem NormalReward, ResourceItem PremiumReward)
{
    public static BattlePassRewardCsv Read(TableRow row) => new(
        row.Level("level"), ResourceItem.Read(row["free"]), ResourceItem.Read(row["premium"]));
}

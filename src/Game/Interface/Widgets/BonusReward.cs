namespace UI;

/// <summary>What somebody gets who has come so far, once.</summary>
/// <param name="Require">How far.</param>
/// <param name="Rewards">All of it. The first one is shown.</param>
public sealed record BonusReward(int Require, IReadOnlyList<ResourceItem> Rewards)
{
    /// <summary>Reads a row with the columns require and rewards.</summary>
    public static BonusReward Read(TableRow row) => new(row.Key("require").Int, row["rewards"].List(ResourceItem.Read));
}

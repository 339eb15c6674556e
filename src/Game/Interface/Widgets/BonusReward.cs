namespace UI;

/// <summary>Rewards that the player gets once for reaching a certain count.</summary>
/// <param name="RequiredCount">The count to reach, such as a number of logins or summons.</param>
/// <param name="Rewards">The rewards. A <see cref="MilestoneBar"/> only shows the first one.</param>
public sealed record BonusReward(int RequiredCount, IReadOnlyList<ResourceItem> Rewards)
{
    /// <summary>Reads a row with the columns require and rewards.</summary>
    public static BonusReward Read(TableRow row) => new(row.Key("require").Int, row["rewards"].List(ResourceItem.Read));
}

namespace WorldLand;

/// <summary>A land.</summary>
/// <param name="LandId">Its number.</param>
/// <param name="Class">Whom it likes.</param>
/// <param name="IdleSoulBase">The soul of a round at level 0.</param>
/// <param name="IdleSoulUp">What each level adds to that.</param>
/// <param name="EnhanceCostBase">The price of level 1.</param>
/// <param name="EnhanceCostUp">What each further level adds to that.</param>
public sealed record LandDataCsv(
    int LandId, WorldLandClass Class, BigNumber IdleSoulBase, BigNumber IdleSoulUp, BigNumber EnhanceCostBase, BigNumber EnhanceCostUp)
{
    public static LandDataCsv Read(TableRow row) => new(
        row.Level("id"),
        row["class"].Enum<WorldLandClass>(),
        row["soul"].Value(BigNumber.Parse),
        row["soul_per_level"].Value(BigNumber.Parse),
        row["cost"].Value(BigNumber.Parse),
        row["cost_per_level"].Value(BigNumber.Parse));

    /// <summary>What the step to a level costs.</summary>
    public BigNumber GetEnhanceCost(int level) => EnhanceCostBase + (EnhanceCostUp * (level - 1));
}

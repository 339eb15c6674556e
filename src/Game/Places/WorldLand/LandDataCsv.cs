namespace WorldLand;

/// <summary>A land in the world land. It earns soul, a currency, in rounds of a few seconds.</summary>
/// <param name="LandId">The number of the land, from 1.</param>
/// <param name="Class">The class of the heroes with whom the land earns more.</param>
/// <param name="IdleSoulBase">The soul that the land earns in a round at level 0.</param>
/// <param name="IdleSoulUp">The soul that each level of the land adds to that.</param>
/// <param name="EnhanceCostBase">The price of level 1, in soul.</param>
/// <param name="EnhanceCostUp">The soul that each further level adds to the price.</param>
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

    /// <summary>Returns the price of a level, in soul.</summary>
    public BigNumber GetEnhanceCost(int level) => EnhanceCostBase + (EnhanceCostUp * (level - 1));
}

using Character;

namespace Player;

/// <summary>What each level of training adds to a stat, and its price.</summary>
/// <param name="StatType">The stat.</param>
/// <param name="AddPerLevel">The value that each level adds.</param>
/// <param name="Growth">The factor between the prices of two levels past the end of the list.</param>
/// <param name="Costs">The prices in gold from level 1 to 2, from 2 to 3, and so on.</param>
public sealed record HeroStatConfigCsv(
    StatType StatType, BigNumber AddPerLevel, double Growth, IReadOnlyList<double> Costs)
{
    public static IReadOnlyList<HeroStatConfigCsv> Read(Content content)
    {
        var costs = new Dictionary<StatType, List<double>>();
        var stats = content.ReadTable("hero_stats").Read(row => new HeroStatConfigCsv(
            row.Key("stat").Enum<StatType>(), row["add_per_level"].Value(BigNumber.Parse), row["growth"].Double,
            costs[row["stat"].Enum<StatType>()] = []));
        content.ReadTable("hero_stat_costs").Read(row =>
        {
            var level = row.Level("level");
            foreach (var (stat, statCosts) in costs)
            {
                var cell = row[stat.ToString()];
                if (!cell.IsEmpty)
                {
                    statCosts.Add(statCosts.Count == level - 1
                        ? cell.Value(static text => BigNumber.Parse(text).GetValueInDouble())
                        : throw cell.Error("follows an empty cell"));
                }
            }

            return level;
        });
        return stats;
    }

    /// <summary>The price in gold from this level to the next.</summary>
    public BigNumber GetCost(int level) => new(UnitType.normal, level <= Costs.Count
        ? Costs[Math.Max(level, 1) - 1]
        : Costs[^1] * Math.Pow(Growth, level - Costs.Count));
}

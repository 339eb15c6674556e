using Treasures;

namespace Relic;

/// <summary>The tables of relics: their bonuses and skills, and the prices of finding and raising them.</summary>
public sealed class RelicConfigData : IConfigData<RelicConfigData>
{
    private readonly Dictionary<int, (BigNumber BasePrice, double Growth)> enhanceCosts;
    private readonly IReadOnlyList<BigNumber> findCosts;

    private RelicConfigData(Content content)
    {
        var rows = content.ReadTable("relics").Read(static row => (
            Relic: TreasureCsv.Read<RelicType>(row),
            Cost: (row["enhance_base"].Value(BigNumber.Parse), row["enhance_growth"].Double)));
        Relics = [.. rows.Select(static row => row.Relic)];
        enhanceCosts = rows.ToDictionary(static row => row.Relic.Id, static row => row.Cost);

        // The column "turn" is only read to check that the turns are numbered from 1 on without gaps.
        findCosts = content.ReadTable("relic_finds").Read(
            static row => (Turn: row.Level("turn"), Cost: row["cost"].Value(BigNumber.Parse)).Cost);
    }

    /// <summary>All relics, grouped by kind.</summary>
    public IReadOnlyList<TreasureCsv> Relics { get; }

    public static RelicConfigData Load(Content content) => new(content);

    /// <summary>How many finds there are in all. Each gives one relic.</summary>
    public int GetTotalUnlockTurn() => findCosts.Count;

    /// <summary>The price of a find. The first find of a player is turn 1.</summary>
    public BigNumber GetFindCost(int turn) => findCosts[Math.Clamp(turn, 1, findCosts.Count) - 1];

    /// <summary>The price of raising a relic to a level from the one before, rounded to a whole number.</summary>
    public BigNumber GetRelicEnhanceCost(int relicId, int level)
    {
        var (basePrice, growth) = enhanceCosts[relicId];
        return new BigNumber(UnitType.normal, Math.Round(basePrice.GetValueInDouble() * Math.Pow(growth, level - 1)));
    }

    /// <summary>
    /// The relics that the next find can give. The player finds all relics of a kind before the first one of the next
    /// kind.
    /// </summary>
    public IReadOnlyList<TreasureCsv> GetFindableRelics(IReadOnlyCollection<int> owned)
    {
        var highestKind = Relics.Where(relic => owned.Contains(relic.Id)).Select(static relic => relic.Kind)
            .DefaultIfEmpty((int)RelicType.None).Max();
        return Relics.Where(relic => relic.Kind >= highestKind && relic.Kind <= highestKind + 1 && !owned.Contains(relic.Id))
            .GroupBy(static relic => relic.Kind).MinBy(static kind => kind.Key)?.ToArray() ?? [];
    }
}

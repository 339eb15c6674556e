using Character;
using Effect;
using Owned;

namespace Ring;

/// <summary>The tables of rings: their stats and skills, and the prices of their stars.</summary>
public sealed class RingConfigData : IConfigData<RingConfigData>
{
    private readonly IReadOnlyList<StatBonusCsv> equippedStats;
    private readonly IReadOnlyList<RingSkillEffectCsv> skills;
    private readonly IReadOnlyList<RingCostDetailCsv> starCosts;

    private RingConfigData(Content content)
    {
        equippedStats = content.ReadTable("ring_worn").Read(static row => StatBonusCsv.Read(row["bonus"]));
        skills = content.ReadTable("ring_skills").Read(RingSkillEffectCsv.Read);
        starCosts = content.ReadTable("ring_stars").Read(RingCostDetailCsv.Read);
    }

    public static RingConfigData Load(Content content) => new(content);

    /// <summary>The stats that every ring gives while it is equipped, besides its own effects.</summary>
    /// <param name="totalLevel">The sum of the ring's level and stars.</param>
    public IEnumerable<EffectData> GetEquippedStats(int totalLevel) => equippedStats.Select(bonus => bonus.GetEffect(totalLevel));

    /// <summary>How much of a stat every equipped ring gives; 0 for stats that rings don't change.</summary>
    public float GetEquippedStat(StatType stat, int totalLevel) =>
        equippedStats.FirstOrDefault(bonus => bonus.StatType == stat).GetValue(totalLevel);

    /// <summary>The skills that a ring of a rarity may have, or those of the highest rarity if it has none.</summary>
    public IReadOnlyList<RingSkillEffectCsv> GetSkills(RarityEnum rarity)
    {
        var usedRarity = skills.Any(skill => skill.Rarity == rarity) ? rarity : skills.Max(static skill => skill.Rarity);
        return [.. skills.Where(skill => skill.Rarity == usedRarity)];
    }

    /// <summary>The price of a star, in dust.</summary>
    public int GetRingEnhanceCost(int star) => GetValueOfStar(star, static row => row.Cost);

    /// <summary>The dust for dismantling a ring with this number of stars.</summary>
    public int GetRingDismantleReturn(int star) => GetValueOfStar(star, static row => row.DustBack);

    // Past the end of the table, each star adds the difference between the last two rows.
    private int GetValueOfStar(int star, Func<RingCostDetailCsv, int> getValue)
    {
        var lastValue = getValue(starCosts[^1]);
        return star < starCosts.Count
            ? getValue(starCosts[Math.Max(star, 0)])
            : lastValue + ((lastValue - getValue(starCosts[^2])) * (star - starCosts.Count + 1));
    }
}

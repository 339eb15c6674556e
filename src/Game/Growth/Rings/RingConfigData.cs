using Character;
using Effect;
using Owned;

namespace Ring;

/// <summary>What rings give, and what their stars cost.</summary>
public sealed class RingConfigData : IConfigData<RingConfigData>
{
    private readonly IReadOnlyList<StatBonusCsv> equippedStats;
    private readonly IReadOnlyList<RingSkillEffectCsv> skills;
    private readonly IReadOnlyList<RingCostDetailCsv> stars;

    private RingConfigData(Content content)
    {
        equippedStats = content.Table("ring_worn").Read(static row => StatBonusCsv.Read(row["bonus"]));
        skills = content.Table("ring_skills").Read(RingSkillEffectCsv.Read);
        stars = content.Table("ring_stars").Read(RingCostDetailCsv.Read);
    }

    public static RingConfigData Load(Content content) => new(content);

    /// <summary>The stats that every ring gives while it is worn, whatever its own effects are.</summary>
    /// <param name="totalLevel">The ring's level and stars together.</param>
    public IEnumerable<EffectData> GetEquippedStats(int totalLevel) => equippedStats.Select(bonus => bonus.GetEffect(totalLevel));

    /// <summary>How much of a stat every worn ring gives; 0 for stats that rings don't change.</summary>
    public float GetEquippedStat(StatType stat, int totalLevel) =>
        equippedStats.FirstOrDefault(bonus => bonus.StatType == stat).GetValue(totalLevel);

    /// <summary>The skills that a ring of a rarity may have, or those of the highest rarity if it has none.</summary>
    public IReadOnlyList<RingSkillEffectCsv> GetSkills(RarityEnum rarity)
    {
        var known = skills.Any(skill => skill.Rarity == rarity) ? rarity : skills.Max(static skill => skill.Rarity);
        return [.. skills.Where(skill => skill.Rarity == known)];
    }

    /// <summary>The dust that it takes to reach a star.</summary>
    public int GetRingEnhanceCost(int star) => Find(star, static row => row.Cost);

    /// <summary>The dust for dismantling a ring with this number of stars.</summary>
    public int GetRingDismantleReturn(int star) => Find(star, static row => row.DustBack);

    // Past the end of the table, each star adds the difference between the last two rows.
    private int Find(int star, Func<RingCostDetailCsv, int> get)
    {
        var last = get(stars[^1]);
        return star < stars.Count
            ? get(stars[Math.Max(star, 0)])
            : last + ((last - get(stars[^2])) * (star - stars.Count + 1));
    }
}

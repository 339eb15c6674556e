using System.Diagnostics.CodeAnalysis;
using Character;
using Effect;

namespace Player;

/// <summary>The tables of heroes: their stats, skills, levels and ascensions, and the training of stats.</summary>
public sealed class HeroConfigData : IConfigData<HeroConfigData>
{
    private readonly IReadOnlyList<HeroDetailConfigCsv> heroes;
    private readonly Dictionary<int, HeroBaseStatsCsv> baseStats;
    private readonly Dictionary<int, HeroSkillConfigCsv> skills;
    private readonly IReadOnlyList<int> requiredExp;
    private readonly IReadOnlyList<HeroAscensionConfigCsv> ascensions;
    private readonly Dictionary<StatType, HeroStatConfigCsv> stats;

    private HeroConfigData(Content content)
    {
        var effects = content.ReadTable("hero_owned_effects").Read(HeroOwnedEffectLevelCsv.Read)
            .SelectMany(static level => level).ToLookup(static effect => effect.HeroRarity);
        heroes = content.ReadTable("heroes").Read(row => HeroDetailConfigCsv.Read(row, effects));
        baseStats = content.ReadTable("hero_base_stats").Read(HeroBaseStatsCsv.Read).ToDictionary(static hero => hero.Id);
        skills = content.ReadTable("hero_skills").Read(HeroSkillConfigCsv.Read).ToDictionary(static skill => skill.Id);
        requiredExp = content.ReadTable("hero_levels").Read(
            static row => (Level: row.Level("level", first: 2), Exp: row["exp_require"].Int).Exp);
        ascensions = content.ReadTable("hero_ascensions").Read(HeroAscensionConfigCsv.Read);
        stats = HeroStatConfigCsv.Read(content).ToDictionary(static stat => stat.StatType);
        Common = content.ReadTable("hero_common").Read(HeroCommonConfigCsv.Read)[0];
    }

    public HeroCommonConfigCsv Common { get; }

    public static HeroConfigData Load(Content content) => new(content);

    /// <summary>All heroes, in the order in which players see them.</summary>
    public IReadOnlyList<HeroDetailConfigCsv> GetAllHeroesDetails() => heroes;

    public bool TryGetHeroDetailConfigCsv(int heroId, [NotNullWhen(true)] out HeroDetailConfigCsv? hero)
    {
        hero = heroes.FirstOrDefault(row => row.Id == heroId);
        return hero is not null;
    }

    /// <summary>The base stats of a hero, without training. If the tables lack the hero, those of the first.</summary>
    public HeroBaseStatsCsv GetHeroBaseStats(int heroId) =>
        baseStats.GetValueOrDefault(heroId) ?? baseStats[HeroConstant.HERO_DEFAULT];

    public bool TryGetHeroSkillConfig(int heroId, [NotNullWhen(true)] out HeroSkillConfigCsv? skill) =>
        skills.TryGetValue(heroId, out skill);

    /// <summary>
    /// The experience that a hero needs to reach a level from the one before. Past the end of the table, its last row
    /// counts.
    /// </summary>
    public int GetHeroExpRequireOfLevel(int level) => requiredExp[Math.Clamp(level - 2, 0, requiredExp.Count - 1)];

    /// <summary>The price of a stat's next level, in gold.</summary>
    public BigNumber GetCost(StatType statType, int currentLevel) => stats[statType].GetCost(currentLevel);

    /// <summary>What each trained level adds to a stat.</summary>
    public BigNumber GetStatAddPerLevel(StatType statType) => stats[statType].AddPerLevel;

    /// <summary>The bonuses for owning a hero at this level, including that of its last ascension.</summary>
    public IEnumerable<EffectData> GetHeroOwnedEffect(int heroId, int currentLevel)
    {
        if (!TryGetHeroDetailConfigCsv(heroId, out var hero))
        {
            return [];
        }

        var (isActive, ascension) = GetActiveAscension(currentLevel);
        return hero.OwnedEffects.Where(row => row.OwnedEffectLevel <= currentLevel).Select(static row => row.Effect)
            .Concat(isActive ? [ascension.Effect] : []);
    }

    /// <summary>The ascension at exactly this level, or null.</summary>
    public HeroAscensionConfigCsv? GetHeroAscensionConfig(int heroLevel) =>
        ascensions.FirstOrDefault(ascension => ascension.HeroLevel == heroLevel);

    /// <summary>
    /// The last ascension of a hero of this level. If the hero has none, the first ascension, which is not active.
    /// </summary>
    public (bool IsActive, HeroAscensionConfigCsv Ascension) GetActiveAscension(int heroLevel) =>
        ascensions.LastOrDefault(ascension => ascension.HeroLevel < heroLevel) is { } lastAscension
            ? (true, lastAscension)
            : (false, ascensions[0]);
}

using System.Diagnostics.CodeAnalysis;
using Character;
using Effect;

namespace Player;

/// <summary>Every number about heroes and their training.</summary>
public sealed class HeroConfigData : IConfigData<HeroConfigData>
{
    private readonly IReadOnlyList<HeroDetailConfigCsv> heroes;
    private readonly Dictionary<int, HeroBaseStatsCsv> baseStats;
    private readonly Dictionary<int, HeroSkillConfigCsv> skills;
    private readonly IReadOnlyList<int> expRequires;
    private readonly IReadOnlyList<HeroAscensionConfigCsv> ascensions;
    private readonly Dictionary<StatType, HeroStatConfigCsv> stats;

    private HeroConfigData(Content content)
    {
        var effects = content.Table("hero_owned_effects").Read(HeroOwnedEffectLevelCsv.Read)
            .SelectMany(static level => level).ToLookup(static effect => effect.HeroRarity);
        heroes = content.Table("heroes").Read(row => HeroDetailConfigCsv.Read(row, effects));
        baseStats = content.Table("hero_base_stats").Read(HeroBaseStatsCsv.Read).ToDictionary(static hero => hero.Id);
        skills = content.Table("hero_skills").Read(HeroSkillConfigCsv.Read).ToDictionary(static skill => skill.Id);
        expRequires = content.Table("hero_levels").Read(
            static row => (Level: row.Level("level", first: 2), Exp: row["exp_require"].Int).Exp);
        ascensions = content.Table("hero_ascensions").Read(HeroAscensionConfigCsv.Read);
        stats = HeroStatConfigCsv.Read(content).ToDictionary(static stat => stat.StatType);
        Common = content.Table("hero_common").Read(HeroCommonConfigCsv.Read)[0];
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

    /// <summary>The experience from the level before to this one. Past the table's end its last row counts.</summary>
    public int GetHeroExpRequireOfLevel(int level) => expRequires[Math.Clamp(level - 2, 0, expRequires.Count - 1)];

    /// <summary>The gold for the next level of a stat.</summary>
    public BigNumber GetCost(StatType statType, int currentLevel) => stats[statType].GetCost(currentLevel);

    /// <summary>What each trained level adds to a stat.</summary>
    public BigNumber GetStatAddPerLevel(StatType statType) => stats[statType].AddPerLevel;

    /// <summary>The bonuses for owning a hero at this level, with that of the last gate that it has passed.</summary>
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

    /// <summary>The gate at exactly this level, or null.</summary>
    public HeroAscensionConfigCsv? GetHeroAscensionConfig(int heroLevel) =>
        ascensions.FirstOrDefault(gate => gate.HeroLevel == heroLevel);

    /// <summary>
    /// The last gate that a hero of this level has passed; the first one, not active, if it has passed none.
    /// </summary>
    public (bool IsActive, HeroAscensionConfigCsv Gate) GetActiveAscension(int heroLevel) =>
        ascensions.LastOrDefault(gate => gate.HeroLevel < heroLevel) is { } passed ? (true, passed) : (false, ascensions[0]);
}

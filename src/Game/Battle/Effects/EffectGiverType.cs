namespace Effect;

/// <summary>The kinds of sources of timed effects, such as skills and relics. Each kind has its own ids.</summary>
public enum EffectGiverType
{
    /// <summary>A skill of the skill bar, by its id.</summary>
    skill,

    /// <summary>The own skill of a hero, by the hero's id.</summary>
    hero_skill,

    /// <summary>A lasting bonus that heals at intervals, by its position in the list of such bonuses.</summary>
    lasting,

    /// <summary>An equipped relic, by its id.</summary>
    relic,

    /// <summary>An equipped artifact, by its id.</summary>
    artifact,

    /// <summary>A bonus won in a dungeon run, by its position in the list of such bonuses.</summary>
    run,
}

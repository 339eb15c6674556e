namespace Effect;

/// <summary>The kinds of givers of timed effects. Each kind has its own ids.</summary>
public enum EffectGiverType
{
    /// <summary>A skill of the bar, by its id.</summary>
    skill,

    /// <summary>The own skill of a hero, by the hero's id.</summary>
    hero_skill,

    /// <summary>A lasting bonus that heals at intervals, by its position in the list of these.</summary>
    lasting,

    /// <summary>An equipped relic, by its id.</summary>
    relic,

    /// <summary>An equipped artifact, by its id.</summary>
    artifact,

    /// <summary>A bonus won in a dungeon run, by its position in the list of these.</summary>
    run,
}

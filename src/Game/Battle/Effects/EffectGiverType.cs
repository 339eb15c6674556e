namespace Effect;

/// <summary>What can give a timed effect to a fighter. Each counts its own numbers.</summary>
public enum EffectGiverType
{
    /// <summary>A skill of the bar, by its id.</summary>
    skill,

    /// <summary>The own skill of a hero, by the hero's id.</summary>
    hero_skill,

    /// <summary>What the player owns, in the order of all lasting bonuses.</summary>
    lasting,

    /// <summary>A relic that is worn, by its id.</summary>
    relic,

    /// <summary>An artifact that is worn, by its id.</summary>
    artifact,

    /// <summary>What was won in the run of a dungeon, in the order in which it came.</summary>
    run,
}

namespace Player;

public static class HeroConstant
{
    /// <summary>The id of the hero with whom every player begins.</summary>
    public const int HERO_DEFAULT = 101;
    public const int HERO_LEVEL_MAX = 200;

    /// <summary>The experience that one experience shard gives a hero, before bonuses.</summary>
    public const int HERO_EXP_PER_ENHANCE = 50;
    public const int EXP_SHARD_NEED_PER_ENHANCE = 1;

    /// <summary>
    /// From this level on, each further level of a hero gives an ascension point instead of a mastery point. Ascending
    /// always gives an ascension point.
    /// </summary>
    public const int LEVEL_ASCENSION_POINT = 100;
}

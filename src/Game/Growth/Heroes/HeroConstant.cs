namespace Player;

public static class HeroConstant
{
    /// <summary>The hero with whom every player begins.</summary>
    public const int HERO_DEFAULT = 101;
    public const int HERO_LEVEL_MAX = 200;

    /// <summary>The experience of one shard, before bonuses.</summary>
    public const int HERO_EXP_PER_ENHANCE = 50;
    public const int EXP_SHARD_NEED_PER_ENHANCE = 1;

    /// <summary>Levels gained from here on give points of ascension instead of mastery.</summary>
    public const int LEVEL_ASCENSION_POINT = 100;
}

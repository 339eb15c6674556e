namespace WorldLand;

public static class WorldLandConstant
{
    /// <summary>The land that every player has from the beginning.</summary>
    public const int LAND_ID_UNLOCK_DEFAULT = 1;

    public const int LAND_LEVEL_DEFAULT = 0;

    public const int LAND_LEVEL_MAX = 100;

    /// <summary>The id that stands for "no hero" on a land.</summary>
    public const int HERO_BINDING_NONE = -1;

    /// <summary>The length of a round in seconds. Lands earn soul once in each round.</summary>
    public const float IDLE_REWARD_TIME_LOOP = 5;

    /// <summary>How many rounds of soul a land can hold.</summary>
    public const int MAX_STORAGE_ROUND = 1440;

    /// <summary>How much soul has to be collected for one point of world experience.</summary>
    public const int SOUL_CONVERT_MULTIPLIER = 10;
}

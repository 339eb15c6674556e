namespace WorldLand;

public static class WorldLandConstant
{
    /// <summary>The land that every player has.</summary>
    public const int LAND_ID_UNLOCK_DEFAULT = 1;

    public const int LAND_LEVEL_DEFAULT = 0;

    public const int LAND_LEVEL_MAX = 100;

    /// <summary>Stands for no hero.</summary>
    public const int HERO_BINDING_NONE = -1;

    /// <summary>The seconds of a round, after each of which soul is paid.</summary>
    public const float IDLE_REWARD_TIME_LOOP = 5;

    /// <summary>The soul of so many rounds fits on a land.</summary>
    public const int MAX_STORAGE_ROUND = 1440;

    /// <summary>So much soul brings one point of the world's experience.</summary>
    public const int SOUL_CONVERT_MULTIPLIER = 10;
}

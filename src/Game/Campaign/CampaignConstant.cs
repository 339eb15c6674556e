namespace Gameplay.Campaign;

public static class CampaignConstant
{
    /// <summary>The first stage of all.</summary>
    public const int FirstStage = 10101;

    /// <summary>The number of maps in a difficulty, and the number of stages in a map.</summary>
    public const int LevelMax = 10;

    public const int WAVE_MIN = 1;

    /// <summary>One more than the number of waves. The boss appears instead of this wave.</summary>
    public const int WAVE_MAX = 5;

    /// <summary>The number of the wave while the hero fights the boss.</summary>
    public const int WAVE_BOSS = -1;

    /// <summary>The number of the wave that repeats after the hero has lost to the boss.</summary>
    public const int WAVE_LOOP = -2;

    /// <summary>The time limit of a boss fight in seconds, without bonuses.</summary>
    public const float BOSS_FIGHT_TIME = 30;
}

namespace Gameplay.Campaign;

public static class CampaignConstant
{
    /// <summary>The first stage of all.</summary>
    public const int FirstStage = 10101;

    /// <summary>The maps of a difficulty, and the stages of a map.</summary>
    public const int LevelMax = 10;

    public const int WAVE_MIN = 1;

    /// <summary>What would come after the last wave: the boss.</summary>
    public const int WAVE_MAX = 5;

    /// <summary>The wave while the boss is fought.</summary>
    public const int WAVE_BOSS = -1;

    /// <summary>The wave of the walk without a boss, after losing to it.</summary>
    public const int WAVE_LOOP = -2;

    /// <summary>The seconds for a boss, before bonuses.</summary>
    public const float BOSS_FIGHT_TIME = 30;
}

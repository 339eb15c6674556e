using Character;

namespace Player;

/// <summary>The highest levels of stats, and how their values are shown.</summary>
public static class StatConstant
{
    /// <summary>The seconds between two reports of the gold that was spent on training.</summary>
    public const float TRACKING_ENHANCE_COST_TIME = 120;
    public const int MAX_LEVEL_ATTACK_SPEED = 200;
    public const int MAX_LEVEL_HEALTH_REGEN = 20000;

    /// <summary>The highest level of critical chance, double shot and triple shot.</summary>
    public const int MAX_LEVEL_STAT_PERCENT = 1001;

    /// <summary>The share of the hero's health that is added to health regeneration.</summary>
    public const float HEALTH_REGEN_BASE_HEALTH_PERCENT = 0.02f;

    /// <summary>The stats that are shown in percent.</summary>
    public static readonly IReadOnlyList<StatType> StatTypeViewByPercent =
        [StatType.critical_chance, StatType.double_shot, StatType.triple_shot, StatType.critical_damage];
}

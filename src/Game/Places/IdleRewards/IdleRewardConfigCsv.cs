namespace IdleReward;

/// <summary>The settings of the idle rewards: the times in which they grow, and their gold.</summary>
/// <param name="IdleTimeMin">The shortest time that is rewarded, in seconds.</param>
/// <param name="IdleTimeMax">The time after which the rewards no longer grow, in seconds.</param>
/// <param name="IdleTimeExtraReward">The time from which on an ad gives additional rewards, in seconds.</param>
/// <param name="EnemiesAtMaxTime">For the longest rewarded time, the player gets the gold of this many enemies.</param>
public sealed record IdleRewardConfigCsv(float IdleTimeMin, float IdleTimeMax, float IdleTimeExtraReward, int EnemiesAtMaxTime)
{
    public static IdleRewardConfigCsv Read(TableRow row) => new(
        row["time_min"].Float, row["time_max"].Float, row["time_extra"].Float, row["foes"].Int);
}

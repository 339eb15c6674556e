namespace IdleReward;

/// <summary>When resting pays, and how much gold.</summary>
/// <param name="IdleTimeMin">The seconds from which on it pays.</param>
/// <param name="IdleTimeMax">The seconds after which it pays in full, and no more.</param>
/// <param name="IdleTimeExtraReward">The seconds from which on there is more for an ad.</param>
/// <param name="Foes">The gold of how many foes a full rest is worth.</param>
public sealed record IdleRewardConfigCsv(float IdleTimeMin, float IdleTimeMax, float IdleTimeExtraReward, int Foes)
{
    public static IdleRewardConfigCsv Read(TableRow row) => new(
        row["time_min"].Float, row["time_max"].Float, row["time_extra"].Float, row["foes"].Int);
}

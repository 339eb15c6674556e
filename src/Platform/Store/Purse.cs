namespace Platform;

/// <summary>Play money for the simulated store. Some is added each week, up to a limit.</summary>
/// <param name="Money">The amount in US dollars.</param>
/// <param name="Filled">When money was last added.</param>
/// <param name="IsKept">
/// Whether the purse was saved from the start. Earlier versions saved it only with the first payment.
/// </param>
internal sealed record Purse(decimal Money, DateTime Filled, bool IsKept = false)
{
    public const decimal WeeklyMoney = 5;
    private const decimal MaxMoney = 100;
    private const int DaysPerFilling = 7;

    /// <summary>Returns the purse of a player who started the game for the first time at a given time.</summary>
    /// <param name="firstStart">The time of the first start.</param>
    /// <param name="incompletePurse">
    /// The purse that an earlier version saved with the first payment, which lacks the money of the weeks before; or
    /// null.
    /// </param>
    public static Purse Create(DateTime firstStart, Purse? incompletePurse) => incompletePurse is null
        ? new Purse(WeeklyMoney, firstStart, IsKept: true)
        : new Purse(
            Math.Min(incompletePurse.Money + new Purse(0, firstStart).AddWeeklyMoney(incompletePurse.Filled).Money, MaxMoney),
            incompletePurse.Filled,
            IsKept: true);

    /// <summary>Returns the purse with the money that has been added until a given time.</summary>
    public Purse AddWeeklyMoney(DateTime now)
    {
        if (now < Filled)
        {
            // The clock was set back. The next money comes a week from now, not a week after the future time.
            return this with { Filled = now };
        }

        var weeks = (int)((now - Filled).TotalDays / DaysPerFilling);
        return this with { Money = Math.Min(Money + (weeks * WeeklyMoney), MaxMoney), Filled = Filled.AddDays(weeks * DaysPerFilling) };
    }
}

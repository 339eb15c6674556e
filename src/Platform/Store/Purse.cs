namespace Platform;

/// <summary>Play money for the simulated store. Some is added each week, up to a limit.</summary>
/// <param name="Money">The amount in US dollars.</param>
/// <param name="Filled">When money was last added.</param>
/// <param name="IsKept">Whether the purse was saved from the start. Earlier versions saved it with a payment.</param>
internal sealed record Purse(decimal Money, DateTime Filled, bool IsKept = false)
{
    public const decimal EachWeek = 5;
    private const decimal MaxMoney = 100;
    private const int DaysPerFilling = 7;

    /// <summary>Returns the purse of a player who began at a given time.</summary>
    /// <param name="since">When the player began.</param>
    /// <param name="late">A purse that was saved only with a payment, and lacks the money before it; or null.</param>
    public static Purse Begin(DateTime since, Purse? late) => late is null
        ? new Purse(EachWeek, since, IsKept: true)
        : new Purse(Math.Min(late.Money + new Purse(0, since).Fill(late.Filled).Money, MaxMoney), late.Filled, IsKept: true);

    /// <summary>Returns the purse with the money that has been added until a given time.</summary>
    public Purse Fill(DateTime now)
    {
        if (now < Filled)
        {
            // The clock was set back. The player does not have to wait longer for the next money because of that.
            return this with { Filled = now };
        }

        var weeks = (int)((now - Filled).TotalDays / DaysPerFilling);
        return this with { Money = Math.Min(Money + (weeks * EachWeek), MaxMoney), Filled = Filled.AddDays(weeks * DaysPerFilling) };
    }
}

namespace Platform;

/// <summary>Pocket money for a store that asks for no real one. Each week brings some, and it stays until it is spent.</summary>
/// <param name="Money">What is in it, in US dollars.</param>
/// <param name="Filled">When money came last.</param>
/// <param name="IsKept">Whether it was written down when it began. Older stores did so with the first payment only.</param>
internal sealed record Purse(decimal Money, DateTime Filled, bool IsKept = false)
{
    public const decimal EachWeek = 5;
    private const decimal Most = 100;
    private const int Days = 7;

    /// <summary>The purse of who has been here since then.</summary>
    /// <param name="since">When the first money was due.</param>
    /// <param name="late">One that began only with a payment, and lacks what was due before.</param>
    public static Purse Begin(DateTime since, Purse? late) => late is null
        ? new Purse(EachWeek, since, IsKept: true)
        : new Purse(Math.Min(late.Money + new Purse(0, since).Fill(late.Filled).Money, Most), late.Filled, IsKept: true);

    /// <summary>The purse with what has come until now.</summary>
    public Purse Fill(DateTime now)
    {
        if (now < Filled)
        {
            // A clock that was set back makes nobody wait longer.
            return this with { Filled = now };
        }

        var weeks = (int)((now - Filled).TotalDays / Days);
        return this with { Money = Math.Min(Money + (weeks * EachWeek), Most), Filled = Filled.AddDays(weeks * Days) };
    }
}

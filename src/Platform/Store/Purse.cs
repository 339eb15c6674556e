namespace Platform;

/// <summary>Pocket money for a store that asks for no real one. Each week brings some, and it stays until it is spent.</summary>
/// <param name="Money">What is in it, in US dollars.</param>
/// <param name="Filled">When money came last.</param>
internal sealed record Purse(decimal Money, DateTime Filled)
{
    public const decimal EachWeek = 5;
    private const decimal Most = 100;
    private const int Days = 7;

    public static Purse Begin(DateTime now) => new(EachWeek, now);

    /// <summary>The purse with what has come until now.</summary>
    public Purse Fill(DateTime now)
    {
        if (now < Filled)
        {
            // A clock that was set back makes nobody wait longer.
            return this with { Filled = now };
        }

        var weeks = (int)((now - Filled).TotalDays / Days);
        return new Purse(Math.Min(Money + (weeks * EachWeek), Most), Filled.AddDays(weeks * Days));
    }
}

namespace TimeManager;

/// <summary>Days that the player has bought, one purchase after another, as a part of a saved collection.</summary>
/// <remarks>A purchase while the clock is wrong neither shortens the others nor is shortened itself.</remarks>
/// <param name="startKey">The key under which the collection saves the start of the last purchase.</param>
/// <param name="secondsKey">The key for the length of the last purchase in seconds; -1 for ever.</param>
public sealed class PurchasedTime(string startKey, string secondsKey) : ITimeLimited
{
    private const int MaxKeptPurchases = 4;
    private const long ForEverSeconds = -1;

    private readonly List<Purchase> purchases = [];

    public bool IsPermanent { get; private set; }

    /// <summary>The time that is left of the purchases that have an end.</summary>
    public TimeSpan TimeLeft
    {
        get
        {
            var left = End - TimeService.CurrentTime;
            return left > TimeSpan.Zero ? left : TimeSpan.Zero;
        }
    }

    private DateTime End
    {
        get
        {
            var end = TimeConstant.TimeBase;
            foreach (var purchase in purchases)
            {
                var start = purchase.Period.Start;
                end = (start > end ? start : end) + purchase.Period.Length;
            }

            return end;
        }
    }

    /// <summary>Adds days to those that are left, or begins now if none are left; -1 is for ever.</summary>
    public void Add(int days)
    {
        IsPermanent |= days < 0;
        if (IsPermanent)
        {
            return;
        }

        var lastPeriod = purchases.LastOrDefault()?.Period;
        if (lastPeriod is null || !lastPeriod.IsEndPlausible || TimeLeft == TimeSpan.Zero)
        {
            // If the clock shows a time before the last purchase, it is wrong, so the start of this one is unknown.
            var isStartKnown = lastPeriod?.IsEndPlausible != false && !TimeService.IsClockWrong;
            if (TimeLeft == TimeSpan.Zero)
            {
                purchases.RemoveRange(0, Math.Max(purchases.Count - MaxKeptPurchases, 0));
            }

            purchases.Add(new Purchase());
            lastPeriod = purchases[^1].Period;
            lastPeriod.End = isStartKnown ? TimeService.CurrentTime : TimePeriod.UnknownEnd;
        }

        lastPeriod.Add(TimeSpan.FromDays(days));
        TryCorrectStart();
    }

    public void Clear()
    {
        IsPermanent = false;
        purchases.Clear();
    }

    /// <inheritdoc/>
    public bool TryCorrectStart()
    {
        var isCorrected = false;
        TimePeriod? previous = null;
        foreach (var period in purchases.Select(static purchase => purchase.Period))
        {
            // A purchase does not begin while the start of the previous one is unknown.
            isCorrected |= (previous is null || previous.IsEndPlausible || !previous.IsRunning) && period.TryCorrectStart();
            previous = period;
        }

        return isCorrected;
    }

    /// <summary>Saves or loads the purchases with the other values of the collection.</summary>
    public void Describe(SavedFields fields)
    {
        var length = purchases.LastOrDefault()?.Period.Length ?? TimeSpan.Zero;
        var start = fields.Value(startKey, purchases.Count > 0 ? End - length : TimeConstant.TimeBase);
        var seconds = fields.Value(secondsKey, IsPermanent ? ForEverSeconds : (long)length.TotalSeconds);
        fields.Items($"{startKey}_each", purchases);
        IsPermanent = seconds == ForEverSeconds;
        if (purchases.Count == 0 && seconds > 0)
        {
            // Older saves contain only the last purchase.
            purchases.Add(new Purchase());
            purchases[0].Period.End = start;
            purchases[0].Period.Add(TimeSpan.FromSeconds(seconds));
        }
    }

    private sealed class Purchase : ISaved
    {
        public TimePeriod Period { get; } = new("end", TimeSpan.Zero);

        public void Describe(SavedFields fields)
        {
            Period.Add(TimeSpan.FromSeconds(fields.Value("seconds", (long)Period.Length.TotalSeconds)) - Period.Length);
            Period.Describe(fields);
        }
    }
}

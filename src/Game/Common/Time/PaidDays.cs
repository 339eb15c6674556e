namespace TimeManager;

/// <summary>Days that the player has bought, each purchase after the one before, as a part of a saved collection.</summary>
/// <remarks>What was bought under a wrong clock takes no other days away, and loses none itself.</remarks>
/// <param name="startKey">The key under which the collection saves when the last ones began.</param>
/// <param name="secondsKey">The key for how long those last; -1 for ever.</param>
public sealed class PaidDays(string startKey, string secondsKey) : ILasting
{
    private const int MostOthers = 4;
    private const long Always = -1;

    private readonly List<Purchase> purchases = [];

    public bool IsForEver { get; private set; }

    /// <summary>How much is left of those that end.</summary>
    public TimeSpan Left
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
                var start = purchase.Time.Start;
                end = (start > end ? start : end) + purchase.Time.Length;
            }

            return end;
        }
    }

    /// <summary>Adds days to those that are left, or begins anew; -1 is for ever.</summary>
    public void Add(int days)
    {
        IsForEver |= days < 0;
        if (IsForEver)
        {
            return;
        }

        var last = purchases.LastOrDefault()?.Time;
        if (last is null || !last.IsKnown || Left == TimeSpan.Zero)
        {
            // Under a clock that is behind the last purchase nobody knows when this one begins.
            var isKnown = last?.IsKnown != false && !TimeService.IsCertainlyWrong;
            if (Left == TimeSpan.Zero)
            {
                purchases.RemoveRange(0, Math.Max(purchases.Count - MostOthers, 0));
            }

            purchases.Add(new Purchase());
            last = purchases[^1].Time;
            last.End = isKnown ? TimeService.CurrentTime : Stretch.Unknown;
        }

        last.Add(TimeSpan.FromDays(days));
        GoOn();
    }

    /// <summary>Takes all away.</summary>
    public void Clear()
    {
        IsForEver = false;
        purchases.Clear();
    }

    /// <inheritdoc/>
    public bool GoOn()
    {
        var isChanged = false;
        Stretch? before = null;
        foreach (var time in purchases.Select(static purchase => purchase.Time))
        {
            // One that waits for another does not count yet.
            isChanged |= (before is null || before.IsKnown || !before.IsRunning) && time.GoOn();
            before = time;
        }

        return isChanged;
    }

    /// <summary>Saves or reads them among the other values of the collection.</summary>
    public void Describe(SavedFields fields)
    {
        var length = purchases.LastOrDefault()?.Time.Length ?? TimeSpan.Zero;
        var start = fields.Value(startKey, purchases.Count > 0 ? End - length : TimeConstant.TimeBase);
        var seconds = fields.Value(secondsKey, IsForEver ? Always : (long)length.TotalSeconds);
        fields.Items($"{startKey}_each", purchases);
        IsForEver = seconds == Always;
        if (purchases.Count == 0 && seconds > 0)
        {
            // Older saves know only the last ones.
            purchases.Add(new Purchase());
            purchases[0].Time.End = start;
            purchases[0].Time.Add(TimeSpan.FromSeconds(seconds));
        }
    }

    private sealed class Purchase : ISaved
    {
        public Stretch Time { get; } = new("end", TimeSpan.Zero);

        public void Describe(SavedFields fields)
        {
            Time.Add(TimeSpan.FromSeconds(fields.Value("seconds", (long)Time.Length.TotalSeconds)) - Time.Length);
            Time.Describe(fields);
        }
    }
}

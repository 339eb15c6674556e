namespace Utils;

/// <summary>Weighted random choice.</summary>
public static class RandomExtension
{
    /// <summary>Picks a random item. The chance of each is proportional to its weight; those of weight 0 are never picked.</summary>
    public static T PickWeighted<T>(this Random random, IReadOnlyList<T> items, Func<T, float> weightOf)
    {
        var remainingWeight = random.NextSingle() * items.Sum(weightOf);
        foreach (var item in items)
        {
            remainingWeight -= weightOf(item);
            if (remainingWeight < 0)
            {
                return item;
            }
        }

        // Reached only when rounding errors keep the remainder from falling below 0.
        return items.Last(item => weightOf(item) > 0);
    }
}

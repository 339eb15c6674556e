namespace Utils;

/// <summary>Weighted random choice.</summary>
public static class RandomExtension
{
    /// <summary>Picks a random thing. Each is as likely as its weight says, so those of weight 0 never come.</summary>
    public static T Draw<T>(this Random random, IReadOnlyList<T> things, Func<T, float> weightOf)
    {
        var rest = random.NextSingle() * things.Sum(weightOf);
        foreach (var thing in things)
        {
            rest -= weightOf(thing);
            if (rest < 0)
            {
                return thing;
            }
        }

        // Reached only when rounding errors keep the rest from falling below 0.
        return things.Last(thing => weightOf(thing) > 0);
    }
}

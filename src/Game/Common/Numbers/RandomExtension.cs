namespace Utils;

/// <summary>Chance, as tables ask for it.</summary>
public static class RandomExtension
{
    /// <summary>One of some things, each as often as its weight says; whatever has none never comes.</summary>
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

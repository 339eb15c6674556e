namespace Engine;

/// <summary>An easing curve. content/motions/README.md has the formulas.</summary>
public enum Ease { Smooth, Linear, In, Out, Snap, Back }

public static class Easing
{
    /// <summary>Returns the progress at a share of the time, both from 0 to 1.</summary>
    public static float At(this Ease ease, float time)
    {
        var timeLeft = 1 - time;
        return ease switch
        {
            Ease.Linear => time,
            Ease.In => time * time,
            Ease.Out => 1 - timeLeft * timeLeft,
            Ease.Snap => 1 - timeLeft * timeLeft * timeLeft * timeLeft,
            Ease.Back => 1 - 2.70158f * timeLeft * timeLeft * timeLeft + 1.70158f * timeLeft * timeLeft,
            _ => time * time * (3 - 2 * time),
        };
    }

    internal static Ease Parse(string? name) => Enum.TryParse<Ease>(name, ignoreCase: true, out var ease)
        ? ease
        : throw new FormatException($"There is no ease called {name}.");
}

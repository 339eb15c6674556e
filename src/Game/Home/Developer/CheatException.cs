namespace Cheat;

/// <summary>A developer asked for what makes no sense. The message says in a few words why nothing happened.</summary>
public sealed class CheatException(string message) : Exception(message)
{
    /// <summary>Refuses a number outside of what there is.</summary>
    public static void ThrowIfOutside(int value, int least, int most, string name)
    {
        if (value < least || value > most)
        {
            throw new CheatException($"{name} goes from {least} to {most}");
        }
    }
}

namespace Cheat;

/// <summary>Thrown when a cheat cannot be carried out. Its message is shown to the developer.</summary>
public sealed class CheatException(string message) : Exception(message)
{
    /// <summary>Throws if a value is out of range.</summary>
    public static void ThrowIfOutside(int value, int least, int most, string name)
    {
        if (value < least || value > most)
        {
            throw new CheatException($"{name} goes from {least} to {most}");
        }
    }
}

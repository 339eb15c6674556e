namespace Cheat;

/// <summary>Thrown when a cheat cannot be carried out. Its message is shown to the developer.</summary>
public sealed class CheatException(string message) : Exception(message)
{
    /// <summary>Throws if a value is out of range.</summary>
    public static void ThrowIfOutside(int value, int min, int max, string name)
    {
        if (value < min || value > max)
        {
            throw new CheatException($"{name} must be from {min} to {max}");
        }
    }
}

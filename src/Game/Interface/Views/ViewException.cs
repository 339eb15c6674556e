namespace ScreenNavigator;

/// <summary>Thrown when a view could not be created.</summary>
public sealed class ViewException(Enum key, Exception cause) : Exception($"{key} cannot be opened", cause)
{
    public Enum Key => key;
}

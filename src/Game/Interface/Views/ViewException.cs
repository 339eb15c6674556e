namespace ScreenNavigator;

/// <summary>A view could not be made.</summary>
public sealed class ViewException(Enum key, Exception cause) : Exception($"{key} cannot be opened", cause)
{
    public Enum Key => key;
}

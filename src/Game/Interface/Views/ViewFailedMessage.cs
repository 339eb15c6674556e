namespace ScreenNavigator;

/// <summary>A view that was to open could not be made. Published by the container that tried.</summary>
public readonly record struct ViewFailedMessage(Enum Key);

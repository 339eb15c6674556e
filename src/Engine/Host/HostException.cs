namespace Engine;

/// <summary>The game cannot start here. The message tells the player why, or what to do.</summary>
public sealed class HostException(string message, Exception? cause = null) : Exception(message, cause);

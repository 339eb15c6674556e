namespace Engine;

/// <summary>The game cannot be shown here. The message is one sentence that tells the player what to do.</summary>
public sealed class HostException(string message, Exception? cause = null) : Exception(message, cause);

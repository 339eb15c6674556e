namespace Platform;

/// <summary>The cloud could not be reached, or did not do what it was asked.</summary>
public sealed class CloudException(string message, Exception? cause = null) : Exception(message, cause);

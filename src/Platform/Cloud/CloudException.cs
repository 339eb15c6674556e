namespace Platform;

/// <summary>The cloud could not be reached, or could not carry out a request.</summary>
public sealed class CloudException(string message, Exception? cause = null) : Exception(message, cause);

namespace Brambleguard;

/// <summary>The program was started in a way that it does not know.</summary>
internal sealed class UsageException(string message) : Exception(message);

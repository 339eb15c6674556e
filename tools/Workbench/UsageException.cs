namespace Workbench;

/// <summary>The command was called in a way that it does not understand.</summary>
public sealed class UsageException(string message) : Exception(message);

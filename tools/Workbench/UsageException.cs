namespace Workbench;

/// <summary>The arguments of a command are wrong. The message is shown together with the usage.</summary>
public sealed class UsageException(string message) : Exception(message);

namespace SleepMode.Message;

/// <summary>The player is back. Published when the sleep screen has closed.</summary>
public readonly record struct CloseSleepMode;

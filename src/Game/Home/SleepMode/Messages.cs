namespace SleepMode.Message;

/// <summary>The player has ended the sleep mode. Published when its view has closed.</summary>
public readonly record struct CloseSleepMode;

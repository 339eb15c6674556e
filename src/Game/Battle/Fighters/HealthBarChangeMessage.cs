namespace Character.UI;

/// <summary>
/// The health of an actor has changed or was set. Published by its stats with every hit and every healing; whoever
/// shows it writes the text.
/// </summary>
public readonly record struct HealthBarChangeMessage(int InstanceId, float CurrentHealthPercent, BigNumber CurrentHealthValue);

namespace Resource;

/// <summary>One unit of a <see cref="BigNumber"/>, and how many of it there are.</summary>
public readonly record struct Unit(UnitType UnitType, float UnitValue);

namespace Resource;

/// <summary>One cell of a big number: so many of a unit.</summary>
public readonly record struct Unit(UnitType UnitType, float UnitValue);

namespace Gear.Message;

/// <summary>
/// A weapon or armor was found that was not owned before. Published by the gear service once its bonuses are counted.
/// </summary>
public readonly record struct EarnNewGear;

/// <summary>
/// A weapon has risen in level. Published once paid and saved; raising all of them publishes it once at the end.
/// </summary>
public readonly record struct GearWeaponEnhance;

/// <summary>The hero wears another weapon. Published once that is saved and its bonuses are counted.</summary>
public readonly record struct GearWeaponEquipped(int Id);

/// <summary>Copies of a weapon were fused into the next better one. Not published while all are raised.</summary>
public readonly record struct GearWeaponFuse;

/// <summary>
/// An armor has risen in level. Published once paid and saved; raising all of them publishes it once at the end.
/// </summary>
public readonly record struct GearArmorEnhance;

/// <summary>The hero wears another armor. Published once that is saved and its bonuses are counted.</summary>
public readonly record struct GearArmorEquipped(int Id);

/// <summary>Copies of an armor were fused into the next better one. Not published while all are raised.</summary>
public readonly record struct GearArmorFuse;

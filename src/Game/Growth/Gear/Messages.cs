namespace Gear.Message;

/// <summary>
/// The player got a weapon or armor that was not owned before. Published after its bonuses were counted.
/// </summary>
public readonly record struct EarnNewGear;

/// <summary>Weapons have gained levels, or were fused when all were enhanced. Published after their bonuses were counted.</summary>
public readonly record struct GearWeaponEnhance;

/// <summary>The player has equipped a weapon. Published after its bonuses were counted.</summary>
public readonly record struct GearWeaponEquipped(int Id);

/// <summary>
/// Copies of a weapon were fused into the next better one. When all weapons are enhanced, only
/// <see cref="GearWeaponEnhance"/> is published.
/// </summary>
public readonly record struct GearWeaponFuse;

/// <summary>Armors have gained levels, or were fused when all were enhanced. Published after their bonuses were counted.</summary>
public readonly record struct GearArmorEnhance;

/// <summary>The player has equipped an armor. Published after its bonuses were counted.</summary>
public readonly record struct GearArmorEquipped(int Id);

/// <summary>
/// Copies of an armor were fused into the next better one. When all armors are enhanced, only
/// <see cref="GearArmorEnhance"/> is published.
/// </summary>
public readonly record struct GearArmorFuse;

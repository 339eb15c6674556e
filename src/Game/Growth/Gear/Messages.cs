namespace Gear.Message;

/// <summary>
/// The player got a weapon or armor that was not owned before. Published after its bonuses were counted.
/// </summary>
public readonly record struct EarnNewGear;

/// <summary>
/// A weapon has gained a level. Published after its bonuses were counted; once at the end when all weapons are enhanced.
/// </summary>
public readonly record struct GearWeaponEnhance;

/// <summary>The hero wears another weapon. Published after its bonuses were counted.</summary>
public readonly record struct GearWeaponEquipped(int Id);

/// <summary>Copies of a weapon were fused into the next better one. Not published when all weapons are enhanced.</summary>
public readonly record struct GearWeaponFuse;

/// <summary>
/// An armor has gained a level. Published after its bonuses were counted; once at the end when all armors are enhanced.
/// </summary>
public readonly record struct GearArmorEnhance;

/// <summary>The hero wears another armor. Published after its bonuses were counted.</summary>
public readonly record struct GearArmorEquipped(int Id);

/// <summary>Copies of an armor were fused into the next better one. Not published when all armors are enhanced.</summary>
public readonly record struct GearArmorFuse;

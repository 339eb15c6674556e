using Gear;

[assembly: SheetView<SheetGearWeaponUI>(SheetType.sheet_weapon)]

namespace Gear;

/// <summary>All weapons.</summary>
public sealed class SheetGearWeaponUI() : SheetGearUI(PlayerService.GearService.Weapons, SheetType.sheet_weapon);

using Gear;

[assembly: SheetView<SheetGearWeaponUI>(SheetType.sheet_weapon)]

namespace Gear;

/// <summary>The sheet with all weapons.</summary>
public sealed class SheetGearWeaponUI() : SheetGearUI(PlayerService.GearService.Weapons, SheetType.sheet_weapon);

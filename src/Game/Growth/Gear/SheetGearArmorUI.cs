using Gear;

[assembly: SheetView<SheetGearArmorUI>(SheetType.sheet_armor)]

namespace Gear;

/// <summary>The sheet with all armors.</summary>
public sealed class SheetGearArmorUI() : SheetGearUI(PlayerService.GearService.Armors, SheetType.sheet_armor);

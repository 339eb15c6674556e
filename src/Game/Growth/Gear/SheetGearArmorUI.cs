using Gear;

[assembly: SheetView<SheetGearArmorUI>(SheetType.sheet_armor)]

namespace Gear;

/// <summary>All armors.</summary>
public sealed class SheetGearArmorUI() : SheetGearUI(PlayerService.GearService.Armors, SheetType.sheet_armor);

namespace Direction.Message;

/// <summary>
/// The main menu must open a sheet. This and the following messages are published by the direction service. If the
/// sheet is still locked, a toast says what unlocks it.
/// </summary>
public readonly record struct GoToMenuSheet(SheetType SheetType);

/// <summary>The main menu must open a sheet of the shop, and show a pack or a kind of summon in it; -1 for none.</summary>
public readonly record struct GoToShopMessage(SheetType SheetType, int TargetId);

/// <summary>
/// The main menu must open the sheet of weapons, armors, rings, skills or pets. The target is one of these items, or -1
/// for none. Also published by an empty slot of the skill bar.
/// </summary>
public readonly record struct GoToItemMessage(SheetType SheetType, int TargetId);

/// <summary>The main menu must open the sheet of a dungeon.</summary>
public readonly record struct GotoDungeonMessage(SheetType SheetType, int TargetId);

/// <summary>The main menu must open the hero sheet with one of its tabs, such as the mastery.</summary>
public readonly record struct GotoHeroMessage(SheetType SheetType, int TargetId);

/// <summary>The training panel must open, and the pointing hand must show a stat; -1 for none.</summary>
public readonly record struct GoToEnhanceMessage(int TargetId);

/// <summary>
/// Every sheet must close. Published by close buttons, the training button, and the back key if no modal is open.
/// </summary>
public readonly record struct CloseMainMenu;

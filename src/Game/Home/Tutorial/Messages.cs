using UnlockFeature;

namespace Tutorial.Message;

// These messages are published on TutorialScope, except for the two of the training panel, which have no scope.

/// <summary>A feature was opened from the main menu. Published by its button.</summary>
public readonly record struct MainMenuFunctionOpened(FeatureType FeatureType);

/// <summary>A sheet of the main menu has opened. Published by the menu bar after that.</summary>
public readonly record struct MainSheetOpenedMessage(SheetType SheetType);

/// <summary>
/// A sheet of the main menu has closed; none stands for whichever was open. Published by the menu bar after that.
/// </summary>
public readonly record struct MainSheetClosedMessage(SheetType SheetType);

/// <summary>A tab inside a sheet was chosen. Published by the tab bar.</summary>
public readonly record struct SheetOpened(SheetType SheetType);

/// <summary>The weapons, armors or rings are shown. Published by that sheet.</summary>
public readonly record struct SheetChildEquipmentOpened(SheetType SheetType);

/// <summary>A screen has opened. Published by the code that opens it.</summary>
public readonly record struct TutorialScreenOpen(ScreenType ScreenType);

/// <summary>
/// A modal that a tutorial may wait for is open. Published by the modal, but for the account by the settings, and only
/// while a tutorial leads there.
/// </summary>
public readonly record struct TutorialOpenModalMessage(ModalType ModalType);

/// <summary>A modal that a tutorial waits for has closed. Published by the view of a land.</summary>
public readonly record struct TutorialCloseModalMessage(ModalType ModalType);

/// <summary>The player goes to the angry giant. Published right before that battle opens.</summary>
public readonly record struct TutorialAngryGiantEnterBattle;

/// <summary>A hero was sent to a land, and the view is closed.</summary>
public readonly record struct TutorialWorldLandBindingHeroDone;

/// <summary>The stars have stopped rolling. Published only until the tutorial of the stars is done.</summary>
public readonly record struct TutorialZodiacRoll;

/// <summary>The player has read about the mine's market.</summary>
public readonly record struct TutorialMineCompleteMessage;

/// <summary>The training panel opens. Published before it is shown.</summary>
public readonly record struct EnhanceStatsOpened;

/// <summary>The training panel is hidden.</summary>
public readonly record struct EnhanceStatsClosed;

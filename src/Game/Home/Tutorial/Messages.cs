using UnlockFeature;

namespace Tutorial.Message;

// These messages are published on TutorialScope, except for the two of the training panel, which have no scope.

/// <summary>A feature was opened from the main screen. Only published by the button of the events.</summary>
public readonly record struct MainMenuFunctionOpened(FeatureType FeatureType);

/// <summary>A sheet of the main menu has opened. Published by the menu bar.</summary>
public readonly record struct MainSheetOpenedMessage(SheetType SheetType);

/// <summary>
/// A sheet of the main menu has closed. The type is none if all sheets had to close. Published by the menu bar.
/// </summary>
public readonly record struct MainSheetClosedMessage(SheetType SheetType);

/// <summary>A tab has opened, or was entered again. Published by the tab bar.</summary>
public readonly record struct SheetOpened(SheetType SheetType);

/// <summary>The weapons, armors or rings are shown. Published by that sheet.</summary>
public readonly record struct SheetChildEquipmentOpened(SheetType SheetType);

/// <summary>A screen has opened. Published by the code that opens it.</summary>
public readonly record struct TutorialScreenOpen(ScreenType ScreenType);

/// <summary>
/// A modal that a tutorial may wait for has opened. Published by the modal itself. Only for the modal of the account it
/// is published by the settings, and only during the tutorial about it.
/// </summary>
public readonly record struct TutorialOpenModalMessage(ModalType ModalType);

/// <summary>A modal that a tutorial waits for has closed. Published by the modal of a land.</summary>
public readonly record struct TutorialCloseModalMessage(ModalType ModalType);

/// <summary>The player enters a battle of the Angry Giant event. Published right before that battle opens.</summary>
public readonly record struct TutorialAngryGiantEnterBattle;

/// <summary>A hero was sent to a land, and the modal for that has closed.</summary>
public readonly record struct TutorialWorldLandBindingHeroDone;

/// <summary>The animation of a zodiac roll has ended. Published only until the zodiac's tutorial is done.</summary>
public readonly record struct TutorialZodiacRoll;

/// <summary>The player has read the tutorial dialog about the mine's market.</summary>
public readonly record struct TutorialMineCompleteMessage;

/// <summary>The training panel opens. Published before it is shown.</summary>
public readonly record struct EnhanceStatsOpened;

/// <summary>The training panel is hidden.</summary>
public readonly record struct EnhanceStatsClosed;

namespace Zodiac.Message;

/// <summary>The player got zodiac experience, but not enough for the next level.</summary>
public readonly record struct ZodiacExpChange;

/// <summary>
/// The zodiac has gained a level. Published instead of <see cref="ZodiacExpChange"/>, right before all bonuses are
/// summed again.
/// </summary>
public readonly record struct ZodiacLevelChange;

/// <summary>A star was found or has gained levels. Published before all bonuses are summed again.</summary>
public readonly record struct ZodiacStarLevelChange(int StarId);

/// <summary>An item was put into a star, or removed from it. Published right before all bonuses are summed again.</summary>
public readonly record struct ZodiacEquipChange(int StarId);

/// <summary>
/// A star is selected in its view. Published by the star that was clicked, and by the modal when it opens.
/// </summary>
public readonly record struct ZodiacStarSelect(int StarId);

/// <summary>
/// An item to put into a star was clicked.
/// </summary>
public readonly record struct ZodiacEquipItemSelect(int Id);

/// <summary>The modal of a star was closed, so that the modal of its sign has to update.</summary>
public readonly record struct ZodiacTypeReload;

namespace Zodiac.Message;

/// <summary>The player got star experience, but not enough for a level. Published once saved.</summary>
public readonly record struct ZodiacExpChange;

/// <summary>
/// The zodiac has risen in level. Published instead of <see cref="ZodiacExpChange"/>, right before the lasting bonuses
/// are summed.
/// </summary>
public readonly record struct ZodiacLevelChange;

/// <summary>Copies of a star were found. Published once saved, before the lasting bonuses are summed.</summary>
public readonly record struct ZodiacStarLevelChange(int StarId);

/// <summary>A star holds another item, or none. Published once saved, before the lasting bonuses are summed.</summary>
public readonly record struct ZodiacEquipChange(int StarId);

/// <summary>
/// A star is selected in its view. Published by the star that was tapped, and by the view when it opens.
/// </summary>
public readonly record struct ZodiacStarSelect(int StarId);

/// <summary>
/// An item to put into a star is selected, or -1 for none. Published by the item that was clicked, and by the view when
/// another star was.
/// </summary>
public readonly record struct ZodiacEquipItemSelect(int Id);

/// <summary>The view of a star was closed. The view of its sign updates when it gets this.</summary>
public readonly record struct ZodiacTypeReload;

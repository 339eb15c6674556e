namespace Miner.Message;

/// <summary>A crystal bundle was bought and granted. Published by the mine service.</summary>
public readonly record struct MinePurchaseCrystalBundle;

/// <summary>The mine's special pack was bought, and its bonuses are active.</summary>
public readonly record struct MinePurchaseSpecialPackMessage;

/// <summary>A hero's shift in the mine has ended, or a hero needs no more shifts.</summary>
public readonly record struct MineShiftMessage;

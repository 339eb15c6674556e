namespace Miner.Message;

/// <summary>The player has bought a bundle of crystal, and got the crystal.</summary>
public readonly record struct MinePurchaseCrystalBundle;

/// <summary>The player has bought the mine's special pack, and its bonuses are active.</summary>
public readonly record struct MinePurchaseSpecialPackMessage;

/// <summary>A hero's shift in the mine has ended or its end was corrected, or a hero needs no more shifts.</summary>
public readonly record struct MineShiftMessage;

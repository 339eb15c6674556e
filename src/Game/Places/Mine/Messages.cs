namespace Miner.Message;

/// <summary>A crystal bundle was bought and granted. Published by the mine service.</summary>
public readonly record struct MinePurchaseCrystalBundle;

/// <summary>
/// The mine's special pack was bought. Published when the player has read the thanks, right after the shop's own
/// message.
/// </summary>
public readonly record struct MinePurchaseSpecialPackMessage;

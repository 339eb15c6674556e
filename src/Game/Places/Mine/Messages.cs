namespace Miner.Message;

/// <summary>A crystal bundle was bought and granted. Published by the mine service.</summary>
public readonly record struct MinePurchaseCrystalBundle;

/// <summary>The mine's special pack was bought, and all that it gives is the player's.</summary>
public readonly record struct MinePurchaseSpecialPackMessage;

/// <summary>A shift in the mine is over, or somebody needs none any more.</summary>
public readonly record struct MineShiftMessage;

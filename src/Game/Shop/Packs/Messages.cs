namespace Shop.Message;

/// <summary>Published after a bundle was bought and its content was given.</summary>
public readonly record struct ShopBundlePurchaseSucceed(int PackId);

/// <summary>Published after a gem pack was bought and the gems were given.</summary>
public readonly record struct ShopGemPurchaseSuccess(int PackId);

/// <summary>
/// Published after a daily or weekly pack was bought, or claimed for an ad, and its content was given.
/// </summary>
public readonly record struct ShopLimitedPurchaseSuccess(int PackId);

/// <summary>Published after a special pack was bought and its content was given.</summary>
public readonly record struct ShopSpecialPurchaseSuccess(int PackId);

/// <summary>Published after the player has received the hero for the first purchase.</summary>
public readonly record struct ClaimFirstPurchase;

/// <summary>Published after the surprise gift was bought. It is no longer offered then.</summary>
public readonly record struct ClaimSurpriseGift;

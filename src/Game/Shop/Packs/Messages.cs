namespace Shop.Message;

/// <summary>Published when a bundle was bought, after its content is given and saved.</summary>
public readonly record struct ShopBundlePurchaseSucceed(int PackId);

/// <summary>Published when a gem pack was bought, after the gems are given and saved.</summary>
public readonly record struct ShopGemPurchaseSuccess(int PackId);

/// <summary>
/// Published when a daily or weekly pack was bought or taken for an ad, after its content is given and saved.
/// </summary>
public readonly record struct ShopLimitedPurchaseSuccess(int PackId);

/// <summary>Published when a special pack was bought, after its content is given and saved.</summary>
public readonly record struct ShopSpecialPurchaseSuccess(int PackId);

/// <summary>Published when the player has received the hero for the first purchase, after saving.</summary>
public readonly record struct ClaimFirstPurchase;

/// <summary>Published when the surprise gift was bought and is no longer offered, after saving.</summary>
public readonly record struct ClaimSurpriseGift;

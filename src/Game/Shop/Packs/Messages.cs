namespace Shop.Message;

/// <summary>A bundle was bought. Published once granted, shown and saved.</summary>
public readonly record struct ShopBundlePurchaseSucceed(int PackId);

/// <summary>A gem pack was bought. Published once granted, shown and saved.</summary>
public readonly record struct ShopGemPurchaseSuccess(int PackId);

/// <summary>A daily or weekly pack was bought, or taken for an ad. Published once granted, shown and saved.</summary>
public readonly record struct ShopLimitedPurchaseSuccess(int PackId);

/// <summary>A special pack was bought. Published once granted, shown and saved.</summary>
public readonly record struct ShopSpecialPurchaseSuccess(int PackId);

/// <summary>The hero for the first purchase has joined. Published by the shop service once saved.</summary>
public readonly record struct ClaimFirstPurchase;

/// <summary>The surprise gift was bought and is no longer offered. Published by the shop service once saved.</summary>
public readonly record struct ClaimSurpriseGift;

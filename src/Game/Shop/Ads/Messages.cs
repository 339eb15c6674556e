namespace Ads.Message;

/// <summary>
/// An ad was watched, or none was needed because ads are removed or a booster renewed itself. Published after the ad was
/// counted. PlacementId is the name of the placement, followed by its parameter.
/// </summary>
public readonly record struct WatchAdSucceed(string PlacementId);

/// <summary>
/// Double speed from an ad has begun or is over, or the days without ads are over. Published once the game runs at its new
/// speed.
/// </summary>
public readonly record struct AdX2SpeedChange;

/// <summary>Days without ads were granted. Published after the game has switched to double speed.</summary>
public readonly record struct EarnRemoveAd;

/// <summary>The days without ads are over. Published once the game runs at its new speed.</summary>
public readonly record struct RemoveAdOver;

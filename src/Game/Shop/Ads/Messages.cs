namespace Ads.Message;

/// <summary>
/// An ad counts as watched, also where none had to be shown. Published once counted and saved, before whoever offered
/// it pays. It carries the name of the placement and what the placement added to it.
/// </summary>
public readonly record struct WatchAdSucceed(string PlacementId);

/// <summary>Double speed has begun or is over. Published once the game runs at its new speed.</summary>
public readonly record struct AdX2SpeedChange;

/// <summary>Days without ads were granted. Published once saved, before the game's speed follows.</summary>
public readonly record struct EarnRemoveAd;

/// <summary>The days without ads are over. Published once the game runs at its new speed.</summary>
public readonly record struct RemoveAdOver;

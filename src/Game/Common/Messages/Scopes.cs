namespace PubSub.Scope;

// Each scope is a channel of its own: subscribers get only the messages of the scope that they name.

/// <summary>The flow of the campaign: stages, waves, bosses.</summary>
public readonly record struct CampaignScope;

/// <summary>Events that tutorials wait for.</summary>
public readonly record struct TutorialScope;

public readonly record struct DungeonGemScope;

public readonly record struct DungeonGoldScope;

public readonly record struct DungeonRelicScope;

public readonly record struct DungeonRingScope;

public readonly record struct DungeonTraitScope;

public readonly record struct AngryGiantScope;

namespace PubSub.Scope;

// A scope is a channel of its own: who listens on another one, or on none, hears nothing of it.

/// <summary>The flow of the campaign: stages, waves, bosses.</summary>
public readonly record struct CampaignScope;

/// <summary>What tutorials wait for.</summary>
public readonly record struct TutorialScope;

public readonly record struct DungeonGemScope;

public readonly record struct DungeonGoldScope;

public readonly record struct DungeonRelicScope;

public readonly record struct DungeonRingScope;

public readonly record struct DungeonTraitScope;

public readonly record struct AngryGiantScope;

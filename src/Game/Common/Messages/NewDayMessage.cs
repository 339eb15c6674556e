namespace PubSub;

/// <summary>A new day has begun in UTC. Published once, while the game runs. Not published at the start of the game.</summary>
public readonly record struct NewDayMessage;

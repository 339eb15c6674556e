namespace PubSub;

/// <summary>A new day has begun in UTC. Published once by the game's clock, never by starting the game.</summary>
public readonly record struct NewDayMessage;

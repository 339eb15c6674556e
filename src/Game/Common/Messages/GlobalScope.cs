namespace PubSub;

/// <summary>Where messages travel that name no scope.</summary>
public readonly record struct GlobalScope;

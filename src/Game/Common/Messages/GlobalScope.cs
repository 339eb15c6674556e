namespace PubSub;

/// <summary>The scope of messages that are published without one.</summary>
public readonly record struct GlobalScope;

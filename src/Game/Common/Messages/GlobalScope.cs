namespace PubSub;

/// <summary>The scope of all messages that are published without naming a scope.</summary>
public readonly record struct GlobalScope;

namespace Trait.Message;

/// <summary>
/// The traits were drawn anew. Published once saved and paid, right before the lasting bonuses are summed.
/// </summary>
public readonly record struct TraitBuffChangeMessage;

namespace Trait.Message;

/// <summary>The player has drawn new traits. Published right before all bonuses are summed again.</summary>
public readonly record struct TraitBuffChangeMessage;

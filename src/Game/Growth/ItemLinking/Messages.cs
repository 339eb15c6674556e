namespace ItemLinking.Message;

/// <summary>A link set has risen in level. Published once saved, right before the lasting bonuses are summed.</summary>
public readonly record struct LinkingEnhanceMessage;

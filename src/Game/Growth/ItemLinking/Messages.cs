namespace ItemLinking.Message;

/// <summary>Link sets have gained levels. Published right before all bonuses are summed again.</summary>
public readonly record struct LinkingEnhanceMessage;

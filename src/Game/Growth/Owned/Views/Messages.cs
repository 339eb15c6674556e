namespace UI.Model.FuseEnhance;

/// <summary>Something that gained levels.</summary>
public readonly record struct EnhanceMessage(ResourceItem EnhancedItem, int LevelBefore, int LevelAfter);

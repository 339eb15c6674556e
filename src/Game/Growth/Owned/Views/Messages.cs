namespace UI.Model.FuseEnhance;

/// <summary>An item that gained levels.</summary>
public readonly record struct EnhanceMessage(ResourceItem EnhancedItem, int LevelBefore, int LevelAfter);

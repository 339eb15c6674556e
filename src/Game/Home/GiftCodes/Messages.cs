namespace GiftCodeClient;

/// <summary>A gift code can't be used any more: it was used, has expired, or doesn't exist.</summary>
/// <param name="Code">The code, in upper or lower case.</param>
public readonly record struct GiftCodeUsed(string Code);

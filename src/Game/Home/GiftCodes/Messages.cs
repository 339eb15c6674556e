namespace GiftCodeClient;

/// <summary>A gift code is of no more use: the player has its gift, or nobody can get it any more.</summary>
/// <param name="Code">The code, in upper or lower case.</param>
public readonly record struct GiftCodeUsed(string Code);

namespace GiftCodeClient;

/// <summary>A gift code will bring nothing more: its gift is there, or nobody can have it any more.</summary>
/// <param name="Code">The code, in whatever letters.</param>
public readonly record struct GiftCodeUsed(string Code);

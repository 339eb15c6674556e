using UI.Model.FuseEnhance;

namespace Owned;

/// <summary>What became of a whole family in one go. What was made is the player's already.</summary>
/// <param name="Fused">What was made of copies, in that order.</param>
/// <param name="Enhanced">What gained levels.</param>
public sealed record EnhanceAllResult(IReadOnlyList<ResourceItem> Fused, IReadOnlyList<EnhanceMessage> Enhanced);

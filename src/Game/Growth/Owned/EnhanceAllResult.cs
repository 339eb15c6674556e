using UI.Model.FuseEnhance;

namespace Owned;

/// <summary>The outcome of <see cref="OwnedItems.EnhanceAll"/>. The player has the fused items already.</summary>
/// <param name="FusedItems">The items that were made from copies, in that order.</param>
/// <param name="EnhancedItems">The items that gained levels.</param>
public sealed record EnhanceAllResult(IReadOnlyList<ResourceItem> FusedItems, IReadOnlyList<EnhanceMessage> EnhancedItems);

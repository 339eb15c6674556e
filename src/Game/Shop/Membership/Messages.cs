namespace Membership.Message;

/// <summary>A membership was bought. Published when the player has read the thanks.</summary>
public readonly record struct MembershipPurchaseSuccess;

namespace Membership.Message;

/// <summary>Published after a membership was bought, when the player has closed the modal that says so.</summary>
public readonly record struct MembershipPurchaseSuccess;

namespace Membership;

/// <summary>Whether the player is a member. Nobody can become one yet.</summary>
public sealed class MembershipService
{
    public bool IsInActiveTime() => false;
}

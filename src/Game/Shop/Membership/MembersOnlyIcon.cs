using Membership.Message;

namespace Membership;

/// <summary>A crown in the corner of buttons that only members can use. It is hidden for members.</summary>
public sealed class MembersOnlyIcon : Picture
{
    public MembersOnlyIcon()
        : base("icon_menu/membership")
    {
        Size = 60;
        Floats = true;
        Anchor = Anchor.TopRight;
        Offset = new Vector2(16, -22);
    }

    protected override void Created() => WorldMessenger.Sub<MembershipPurchaseSuccess>(UpdateVisibility).AddTo(this);

    protected override void Enabled() => UpdateVisibility();

    private void UpdateVisibility() => Alpha = PlayerService.MembershipService.IsInActiveTime() ? 0 : 1;
}

using Membership;
using SkiaSharp;

[assembly: ModalView<ModalMembershipDailyBonus>(ModalType.modal_membership_daily_bonus, Waits = true)]

namespace Membership;

/// <summary>Hands a new member the first gift. Whoever closes it has taken it.</summary>
public sealed class ModalMembershipDailyBonus : Modal
{
    public override IReadOnlyList<Sample> Samples => [new("first day") { Prepare = ModalMembership.CheatMember }];

    public override void WillPopExit() => MembershipGift.Claim();

    protected override Node Build() => new ModalPanel(Text(LocalizeConstant.MEMBERSHIP_GIFT_TITLE))
    {
        HasClose = true,
        Children =
        [
            new Box
            {
                Floats = true,
                Anchor = Anchor.Fill,
                Margin = 14,
                Corner = 30,
                Clips = true,
                Order = -1,
                Children = [new Rays("ui/beam") { Anchor = Anchor.Top, Height = 500, Stretch = 1.6f, Tint = new Tint(new SKColor(0x38FFE7A0)) }],
            },
            new Picture(LoadSpriteService.LoadShopSpecialDecor("membership")) { Height = 320 },
            new MembershipGift(() => UIService.CloseModal(this)),
        ],
    };
}

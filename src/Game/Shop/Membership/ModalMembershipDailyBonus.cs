using Membership;

[assembly: ModalView<ModalMembershipDailyBonus>(ModalType.modal_membership_daily_bonus, IsQueued = true)]

namespace Membership;

/// <summary>Shows today's gift after a purchase of the membership. Closing the modal claims it.</summary>
public sealed class ModalMembershipDailyBonus : Modal
{
    private MembershipGift? gift;

    public override IReadOnlyList<Sample> Samples => [new("first day") { Prepare = ModalMembership.CheatMember }];

    public override void WillPopExit() => gift!.Claim();

    protected override Node Build() => new ModalPanel(Text(LocalizeConstant.MEMBERSHIP_GIFT_TITLE))
    {
        Hue = Hues.Shop,
        HasCloseButton = true,
        Children =
        [
            new PanelLight(500),
            new Picture(LoadSpriteService.LoadShopSpecialDecor("membership")) { Height = 320 },
            gift = new MembershipGift(() => UIService.CloseModal(this)),
        ],
    };
}

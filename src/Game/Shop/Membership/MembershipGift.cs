using Sound;

namespace Membership;

/// <summary>Today's gift for members, the days that are left of the membership, and the button to claim the gift.</summary>
public sealed class MembershipGift : Column
{
    private readonly DateTime shownAt = TimeService.CurrentTime;

    /// <param name="close">Closes the view. When it closes, the view has to call <see cref="Claim"/>.</param>
    public MembershipGift(Action close)
    {
        var service = PlayerService.MembershipService;
        var rewards = new ModuleShowItemRewards { CellSize = 186, Gap = 30 };
        rewards.InitData(service.GetDailyBonusRewards(), isShowPreview: false);
        rewards.PopIn(0.2f);
        Gap = 36;
        Children =
        [
            new Label(
                Text(LocalizeConstant.MEMBERSHIP_PERIOD, service.GetTimeRemain().DaysLeft()),
                TextStyle.Message with { Outline = 0.11f }) { Align = TextAlign.Center },
            rewards,
            new Box
            {
                Align = Anchor.Middle,
                Children =
                [
                    new MainButton(ButtonStyle.Gold, Text(LocalizeConstant.CLAIM)) { Width = 540, Clicked = close },
                ],
            },
        ];
    }

    /// <summary>Gives the player the gift, unless they have it already.</summary>
    public void Claim()
    {
        if (PlayerService.MembershipService.OnClaimDailyBonus(shownAt).LogicCode == LogicCode.SUCCESS)
        {
            Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.reward));
        }
    }
}

using Sound;

namespace Membership;

/// <summary>What a member gets today, how many days are left, and the button that takes it.</summary>
public sealed class MembershipGift : Column
{
    private readonly DateTime shown = TimeService.CurrentTime;

    /// <param name="close">Closes its view, which takes the gift.</param>
    public MembershipGift(Action close)
    {
        var service = PlayerService.MembershipService;
        var rewards = new ModuleShowItemRewards { CellSize = 186, Gap = 30 };
        rewards.InitData(service.GetDailyBonusRewards(), isShowPreview: false);
        rewards.Pop(0.2f);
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

    /// <summary>Takes the gift, if that wasn't done yet.</summary>
    public void Claim()
    {
        if (PlayerService.MembershipService.OnClaimDailyBonus(shown).LogicCode == LogicCode.SUCCESS)
        {
            Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.reward));
        }
    }
}

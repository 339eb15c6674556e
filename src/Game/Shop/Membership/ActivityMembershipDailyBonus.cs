/*
 * Presents the daily gift of the membership over a festive background. Build creates the content
 * and keeps the container, which WillEnter animates, and the gift, which WillExit claims. The gift
 * is given Close as its callback, and closing the activity leads on to WillExit.
 */
using Membership;

[assembly: ActivityView<ActivityMembershipDailyBonus>(ActivityType.activity_membership_daily_bonus)]

namespace Membership;

/// <summary>Shows members their gift of the day. Closing the view claims it.</summary>
public sealed class ActivityMembershipDailyBonus : Activity
{
    private Box? container;
    private MembershipGift? gift;

    public override IReadOnlyList<Sample> Samples => [new("first day") { Prepare = ModalMembership.CheatMember }];

    public override void WillEnter()
    {
        // Starts at half size and grows to full size; Ease.Back overshoots a little before it
        // settles.
        container!.Scale = new Vector2(0.5f);
        container.Animate().ScaleTo(1, 0.25f, Ease.Back);
    }

    /// <summary>
    /// The claim belongs to leaving the view and not to a certain button, so a new way to close it
    /// needs no claim of its own. Build must have set the gift before.
    /// </summary>
    public override void WillExit() => gift!.Claim();

    protected override Node Build() => new Box
    {
        PaletteSwap = Hues.GetPaletteSwap(Hues.Shop),
        Children =
        [
            new Backdrop(0) { Order = -3 },
            new RayBackground(Hues.Shop) { Order = -2 },
            new Confetti(),
            container = new Box
            {
                Anchor = Anchor.FillWidth,
                Height = Canvas.Height,
                Children =
                [
                    new BigWord(Text(LocalizeConstant.MEMBERSHIP_GIFT_TITLE), 112) { Anchor = Anchor.Top, Margin = (0, 240, 0, 0) },
                    new Picture(LoadSpriteService.LoadShopSpecialDecor("membership"))
                    {
                        Size = 560,
                        Anchor = Anchor.Top,
                        Margin = (0, 440, 0, 0),
                    },
                    gift = new MembershipGift(Close) { Anchor = Anchor.FillTop, Margin = (60, 1030, 60, 0) },
                ],
            },
        ],
    };

    /// <summary>
    /// The callback can't be awaited by the gift, so the closing task is started and let go.
    /// </summary>
    private static void Close() => UIService.CloseActivityAsync(ActivityType.activity_membership_daily_bonus).Forget();
}

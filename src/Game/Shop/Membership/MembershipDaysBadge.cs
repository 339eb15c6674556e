/*
 * Draws the days per purchase and the word for days, one above the other, on a star for the top
 * right corner of its parent.
 */
namespace Membership;

/// <summary>A red star with the number of days that one purchase of the membership gives.</summary>
public sealed class MembershipDaysBadge : Box
{
    /// <summary>
    /// The number is read once, when the badge is made, so a later change shows only in a new
    /// badge.
    /// </summary>
    public MembershipDaysBadge()
    {
        Size = 170;
        Background = "ui/badge_value";
        Anchor = Anchor.TopRight;
        Children =
        [
            new Column
            {
                // The rotation is set on the column, so only the text is tilted and the star stays
                // upright.
                Anchor = Anchor.Middle,
                Rotation = -8,
                Align = Anchor.Middle,
                Children =
                [
                    new Label(
                        $"{PlayerService.MembershipService.DaysPerPurchase}",
                        TextStyle.Title with { Size = 54, Outline = 0.15f, LineHeight = 1 }),
                    new Label(
                        Text(LocalizeConstant.DAYS),
                        TextStyle.Strong with { Size = 26, Color = Palette.Gold, Outline = 0.16f, LineHeight = 1 }),
                ],
            },
        ];
    }
}

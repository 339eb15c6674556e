/*
 * The constructor builds the leaf once, with sizes taken from its width, and SetData then fills it
 * for a day. GiftCalendar calls SetData again on the same node, so it sets each property that
 * depends on the state, in both directions. The last state is kept to notice when a claimable gift
 * becomes claimed, which makes the check mark pop up.
 */
using Preview;
using SkiaSharp;

namespace UI;

/// <summary>A day of a <see cref="GiftCalendar"/>: a calendar leaf with the gift, and a button to claim it.</summary>
public sealed class GiftDayUI : BaseButtonUI
{
    private const float HopTime = 0.13f;

    // The day is written below the rings that are drawn on the leaf. They have the same size on leaves of any size.
    private const float DayTop = 50;
    /// <summary>
    /// White with an alpha of 0x9C, about 61 percent, so the picture of a claimed gift looks faded
    /// but keeps its hues.
    /// </summary>
    private static readonly Tint ClaimedTint = new(new SKColor(0x9CFFFFFF));

    private readonly Label dayTxt;
    private readonly Picture icon;
    private readonly NumberLabel quantity;
    private readonly Box light;
    private readonly Picture claimedMark;
    private readonly BaseButtonUI claimBtn;
    /// <summary>
    /// Null until the first SetData, so a gift that is already claimed when first shown gets its
    /// mark without animation.
    /// </summary>
    private GiftState? state;

    /// <param name="width">The width of the leaf. All other sizes follow from it.</param>
    /// <param name="claim">Called when the player claims the gift.</param>
    public GiftDayUI(float width, Action claim)
    {
        Width = width;
        // A width of 216 gives 272.16, rounded to 272.
        Height = MathF.Round(width * 1.26f);
        Padding = 0;
        var textStyle = TextStyle.Strong with { Size = MathF.Round(width * 0.135f) };
        light = new Box
        {
            Margin = (width * 0.07f, width * 0.36f, width * 0.07f, width * 0.08f),
            CornerRadius = width * 0.08f,
            Clips = true,
            Children = [new Rays("ui/beam") { Tint = new Tint(new SKColor(0x90FFF6D8)) }],
        };
        dayTxt = new Label(textStyle)
        {
            Anchor = Anchor.Top,
            Align = TextAlign.Center,
            Margin = (22, DayTop, 22, 0),
            Height = 38,
        };
        icon = new Picture { Size = width * 0.48f, Anchor = Anchor.Top, Margin = (0, width * 0.43f, 0, 0) };
        quantity = new NumberLabel(textStyle with { Size = MathF.Round(width * 0.145f) })
        {
            Anchor = Anchor.Bottom,
            Align = TextAlign.Center,
            MaxWidth = width * 0.8f,
        };
        claimedMark = new Picture("icon_menu/check")
        {
            Size = width * 0.32f,
            Floats = true,
            Anchor = Anchor.BottomRight,
            Offset = new Vector2(width * 0.04f),
        };
        claimBtn = new BaseButtonUI(ButtonStyle.Green)
        {
            Width = width * 1.05f,
            Height = width * 0.37f,
            Floats = true,
            Anchor = Anchor.Bottom,
            Offset = new Vector2(0, width * 0.06f),
            Clicked = claim,
            Children =
            [
                new Label(
                    Text(LocalizeConstant.CLAIM),
                    TextStyle.Button with { Size = MathF.Round(width * 0.145f) }) { Align = TextAlign.Center },
            ],
        };
        Add(new Box { Grow = 1, Anchor = Anchor.Fill, Children = [light, dayTxt, icon, quantity, claimedMark, claimBtn] });
    }

    public void SetData(GiftDay gift)
    {
        dayTxt.Text = Text(LocalizeConstant.DAY_X, gift.Day);
        icon.Key = LoadSpriteService.LoadIcon(gift.Reward.ResourceType, gift.Reward.ResourceId);
        quantity.SetQuantity(gift.Reward.ResourceBigNumber);
        // A hero shows no amount.
        quantity.Active = gift.Reward.ResourceType != ResourceType.hero;
        this.PreviewOnClick(gift.Reward.ResourceType, gift.Reward.ResourceId);
        Background = gift.State switch
        {
            GiftState.Claimable => "ui/day_due",
            GiftState.Claimed => "ui/day_taken",
            _ => "ui/day",
        };
        // From here on, light.Active stands for a claimable gift and claimedMark.Active for a
        // claimed one. The lines below read them, so both must be set first.
        light.Active = claimBtn.Active = gift.State == GiftState.Claimable;
        claimedMark.Active = gift.State == GiftState.Claimed;
        icon.Tint = claimedMark.Active ? ClaimedTint : default;
        dayTxt.Color = claimedMark.Active ? Palette.Secondary : null;

        // The number moves beside the picture when the button takes its place.
        quantity.Anchor = light.Active ? Anchor.BottomRight : Anchor.Bottom;
        // The button reaches 0.37 - 0.06 = 0.31 of the width above the lower edge, so a margin of
        // 0.42 keeps the number clear of it. At a width of 216 that is about 67 against 91.
        quantity.Margin = light.Active ? (0, 0, Width * 0.1f, Width * 0.42f) : (0, 0, 0, Width * 0.12f);
        // Compares the previous state with the new one. Setting a claimed day again does not
        // repeat the animation.
        if (state == GiftState.Claimable && claimedMark.Active)
        {
            claimedMark.Scale = new Vector2(0.2f);
            claimedMark.Animate().ScaleTo(1, HopTime * 2, Ease.Back);
        }

        // Must stay last, because the check above needs the state from the previous call.
        state = gift.State;
    }
}

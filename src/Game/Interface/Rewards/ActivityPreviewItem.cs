/*
 * Build puts a panel above a backdrop and fills it from Args, which hold the text first and the
 * key of the picture second. A click on the backdrop and the close button both end the same
 * activity.
 */
using Preview;

[assembly: ActivityView<ActivityPreviewItem>(ActivityType.activity_preview_item)]

namespace Preview;

/// <summary>Explains a part of an offer in the shop with a picture and a short text.</summary>
public sealed class ActivityPreviewItem : Activity
{
    /// <summary>
    /// Both samples pass the text and then the picture, in the order that Build reads. The second
    /// repeats its sentence five times to fill several lines.
    /// </summary>
    public override IReadOnlyList<Sample> Samples =>
    [
        new("short", "All tonics, all the time.", LoadSpriteService.LoadShopSpecialDecor("membership")),
        new(
            "long",
            string.Concat(Enumerable.Repeat("A bigger box for what your lands make, so that you may sleep longer. ", 5)),
            LoadSpriteService.LoadShopSpecialDecor("membership")),
    ];

    /// <summary>
    /// The two patterns differ: the picture needs exactly two arguments, while the text needs just
    /// a string in first place. With a lone string the text appears with an empty picture key, and
    /// arguments of other types leave both empty.
    /// </summary>
    protected override Node Build() => new Box
    {
        Children =
        [
            new Backdrop { Clicked = static () => UIService.CloseActivityAsync(ActivityType.activity_preview_item).Forget() },
            new Panel("modal_panel")
            {
                PaletteSwap = Hues.GetPaletteSwap(Hues.Shop),
                Width = 800,
                Anchor = Anchor.Middle,
                Padding = (ModalPanel.SidePadding, 56),
                Gap = 24,
                Children =
                [
                    new PanelLight(430),
                    new Picture(Args is [_, string picture] ? picture : "") { Height = 260 },
                    new Label(Args is [string detail, ..] ? detail : "", TextStyle.Message)
                    {
                        Align = TextAlign.Center,
                        Wraps = true,
                    },
                    new CloseActivityButtonUI(ActivityType.activity_preview_item)
                    {
                        Floats = true,
                        Anchor = Anchor.TopRight,
                        Offset = new(18, -18),
                    },
                ],
            },
        ],
    };
}

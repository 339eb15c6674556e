using Notification;
using SkiaSharp;
using UnlockFeature;

namespace UI;

/// <summary>A button of the expedition sheet, which leads to another feature.</summary>
public sealed class ExpeditionCardUI : BaseButtonUI
{
    /// <summary>The height of a card in a sheet without additional height.</summary>
    public const float DefaultHeight = 326;

    private const float BorderWidth = 6;
    private const float CaptionHeight = 116;

    public ExpeditionCardUI(ExpeditionPlace place)
    {
        Height = DefaultHeight;
        CornerRadius = 36;
        Fill = Palette.Ink;
        PaletteSwap = Hues.GetPaletteSwap(place.Hue);
        Add(new NotificationObserver(place.Notification));
        var card = Add(new Box
        {
            Floats = true,
            Anchor = Anchor.Fill,
            Margin = BorderWidth,
            CornerRadius = 30,
            Clips = true,
            Fill = Ramps.Find(place.Hue)!.Value.Shade,
            Children =
            [
                new Picture("ui/glow")
                {
                    Size = 460,
                    Floats = true,
                    Anchor = Anchor.Top,
                    Offset = new(0, -130),
                    Tint = new Tint(new SKColor(0x70FFFFFF)),
                },
                new Picture($"icon_expedition/{place.Type}") { Anchor = Anchor.Fill, Margin = (0, 16, 0, CaptionHeight + 14) },
                new Column
                {
                    Anchor = Anchor.FillBottom,
                    Height = CaptionHeight,
                    Padding = (16, 12),
                    Fill = Palette.Inset.WithAlpha(0xA0),
                    Children =
                    [
                        new Label(TextOf(LocalizeConstant.FEATURE_NAME_X, place.Feature), TextStyle.Button)
                        {
                            Align = TextAlign.Center,
                        },
                    ],
                },
            ],
        });
        var description = Add(new Label(TextStyle.Secondary)
        {
            Align = TextAlign.Center,
            Floats = true,
            Anchor = Anchor.FillBottom,
            Margin = (22, 0, 22, 24),
        });
        Add(new Lock(place, description) { DimmedNode = card, LockSize = 96, Padding = (0, 0, 0, CaptionHeight) });
    }

    /// <summary>While the feature is locked, shows what unlocks it instead of its description.</summary>
    private sealed class Lock(ExpeditionPlace place, Label description) : UIUnlockFeature(place.Feature)
    {
        protected override void OnLoadFeatureUnlock(bool unlocked) =>
            description.Text = unlocked ? TextOf(LocalizeConstant.EXPEDITION_DES_X, place.Type) : Reason;
    }
}

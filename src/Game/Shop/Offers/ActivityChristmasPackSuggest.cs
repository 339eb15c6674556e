using PackSuggest;
using Shop;
using SkiaSharp;

[assembly: ActivityView<ActivityChristmasPackSuggest>(ActivityType.activity_christmas_pack_suggest)]

namespace PackSuggest;

/// <summary>Shows the packs of Christmas, in the snow.</summary>
public sealed class ActivityChristmasPackSuggest() : PackSuggestActivity(ActivityType.activity_christmas_pack_suggest)
{
    private static readonly SKColor DarkBlue = new(0xFF161C48);
    private static readonly SKColor BrightBlue = new(0xFF2F3F86);

    public override IReadOnlyList<Sample> Samples =>
        [new("three", ShopBundlePackElement.MakeSamplePacks(PackType.christmas)) { Seconds = 4 }];

    protected override IReadOnlyList<Node> BackgroundNodes =>
    [
        new Gradient(DarkBlue, BrightBlue, DarkBlue) { Order = -3 },
        new Rays("ui/ray") { Order = -2, Length = 1.3f, FillsWindow = true, Tint = new Tint(new SKColor(0x38AFC4FF)) },
        new FallingParticles(ParticleStyle.Snow, 90, rate: 9, burstCount: 24),
    ];

    protected override string Hue => Hues.Danger;

    protected override string Title => Text(LocalizeConstant.EVENT_PACK_TITLE);

    protected override string Message => Text(LocalizeConstant.EVENT_PACK_DES);
}
